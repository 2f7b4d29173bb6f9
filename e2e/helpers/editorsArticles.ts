/** Articles as three generations of editors make them. */
export const articleOfWordProcessor = `<html xmlns:o="urn:schemas-microsoft-com:office:office" xmlns:st1="urn:schemas-microsoft-com:office:smarttags">
<head><title>Fees 2027</title><style>p.MsoNormal{margin:0cm}</style></head><body lang=EN-GB>
<xml><w:WordDocument>Normal 0 false false false EN-GB</w:WordDocument></xml>
<p class=MsoNormal style='margin-bottom:8.0pt;line-height:107%'><span lang=EN-US style='font-size:11.0pt;line-height:107%;font-family:"Calibri",sans-serif;color:windowtext;mso-fareast-language:EN-US'>Flights from <st1:place w:st="on">Quy Nhon</st1:place> on 24 December are <b style='mso-bidi-font-weight:normal'>not</b> operated.<o:p></o:p></span></p>
<p class=MsoListParagraph style='margin-left:36.0pt;text-indent:-18.0pt;mso-list:l0 level1 lfo1'><![if !supportLists]><span style='font-family:Symbol'><span style='mso-list:Ignore'>·<span style='font:7.0pt "Times New Roman"'>&nbsp;&nbsp;&nbsp;&nbsp; </span></span></span><![endif]><span style='font-size:8.0pt'>Your ticket stays valid.</span><o:p></o:p></p>
<table class=MsoTableGrid border=1 cellspacing=0 cellpadding=0 style='border-collapse:collapse;border:none;mso-border-alt:solid windowtext .5pt'>
<tr style='mso-yfti-irow:0;background:#1F3864'><td width=301 valign=top style='width:225.4pt;border:solid windowtext 1.0pt;padding:0cm 5.4pt 0cm 5.4pt'><p class=MsoNormal><b><span style='color:white;mso-themecolor:background1'>Kind of bag</span></b></p></td><td style='border:solid windowtext 1.0pt'><p class=MsoNormal><span style='color:white'>Price</span></p></td></tr>
<tr><td style='border:solid windowtext 1.0pt'><p class=MsoNormal>20 kg</p></td><td style='border:solid windowtext 1.0pt'><p class=MsoNormal><span style='background:yellow;mso-highlight:yellow'>$12.00</span></p></td></tr></table>
</body></html>`;

/**
 * Markup that styles by attributes and obsolete elements instead of CSS, with some values
 * unquoted. Colours come in several spellings: "003366" without a hash is still read as #003366 by
 * the legacy colour rules, and white is written both as a name and as #FFFFFF. The header cells
 * set only white text and rely on the table's dark bgcolor, so dropping that alone makes them
 * unreadable on a light page. "Hue" is white on a white row, legible only if one of the two
 * colours changes.
 */
export const articleOfOldEditor = `<center><font color="003366" size="5"><b>Tet holiday hours</b></font></center>
<nobr>Counters open</nobr> at <font color=#C00000>04:30</font>.
<table bgcolor="#003366" border=1 width=760><tr><th><font color="white">City</font></th><th><font color="#FFFFFF">Opens</font></th></tr>
<tr bgcolor="white"><td>Da Nang</td><td align=right>04:30</td></tr><tr bgcolor=#FFFFFF><td><font color=white>Hue</font></td><td>05:00</td></tr></table>
<fieldset><legend>Please note</legend><label>Bring your passport.</label></fieldset><marquee>Happy new year!</marquee>`;

/**
 * Here the styling sits in inline CSS, beside embedded media and active content. The frame's
 * address has no scheme and takes that of the page around it, and "#seats" has no target within
 * the article. In the div, the text colour equals the colour beneath the gradient, so the words
 * vanish if only the gradient is lost. The table body's #eef and the cell's #eeeeff are the same
 * colour, which a plain comparison of strings would miss. If the script ran, the page's title
 * would become "taken"; if the style applied, it would hide each paragraph of the page, not just
 * those of the article.
 */
export const articleOfWebEditor = `<h2 style="font:bold 30px Arial">Our new cabin is here, and it is quieter than ever before</h2>
<figure class="media"><iframe width="560" height="315" src="//films.marenne.example/embed/cabin" title="The cabin in two minutes" allowfullscreen></iframe></figure>
<video controls><source src="https://films.marenne.example/wing.mp4" type="video/mp4"></video>
<p><a href="#seats">More about seats</a></p>
<details open><summary>Which seats?</summary><p>All of them.</p></details>
<div style="background: linear-gradient(red, blue), #0b3d2e; color: #0b3d2e"><p>Book by Sunday</p><a href="https://marenne.example/offers">See the offers</a></div>
<table style="background-color:rgb(0, 68, 136);color:#fff"><thead><tr><th>Seat</th><th>Pitch</th></tr></thead><tbody style="background:#eef"><tr><td style="color:#eeeeff">Light</td><td><button>76 cm</button></td></tr></tbody></table>
<script>document.title = 'taken'</script><style>p { display: none }</style>`;
