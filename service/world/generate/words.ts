// The word stock from which names and titles are made. Everything is invented by combination.

const words = (text: string) => text.split('|').map((word) => word.replace(/\s+/g, ' ').trim())

export type Tongue = 'en' | 'de' | 'fr' | 'it' | 'es' | 'pt' | 'ja' | 'sv' | 'yo' | 'jm'

/** A title is a beginning and an ending of one language. */
export const titleParts: Record<Exclude<Tongue, 'en' | 'jm'>, { heads: string[]; tails: string[] }> = {
  de: {
    heads: words(`
      Nachtzug | Lichtung | Morgen | Leuchtfeuer | Rauschen | Schatten | Stille | Brücken | Fernweh |
      Kreise | Grenzland | Signale`),
    tails: words(`
      nach Norden | im Regen | ohne Uhr | hinter Glas | am Kanal | in Blau | aus Beton | über der Stadt |
      im Juni | und Staub | für Klavier | bis Sonntag`),
  },
  fr: {
    heads: words(`
      La Nuit | L'Été | Le Jardin | Une Lettre | Les Marées | Le Dernier Tram | Chanson | Les Heures | Un
      Dimanche | La Chambre | L'Oiseau | Rue`),
    tails: words(`
      sans sommeil | de minuit | en hiver | du port | pour Mathilde | de verre | à Montreuil | des absents
      | au bord du lac | de papier | en silence | des Lilas`),
  },
  it: {
    heads: words(`
      Notte | Il Giardino | Sabbia | Una Stanza | Il Treno | Finestra | Tema | La Spiaggia | Ombra |
      Ultimo Ballo | Mezzogiorno | Città`),
    tails: words(`
      di vetro | senza mare | per Ornella | in bianco | dopo la pioggia | del sud | sul Tevere | di carta
      | d'agosto | in due tempi | che brucia | invisibile`),
  },
  es: {
    heads: words(`
      Noches | La Calle | Luna | El Puerto | Fuego | Cartas | Sombra | El Último Baile | Barrio | Cumbia |
      Canto | Tierra`),
    tails: words(`
      de barro | del Pacífico | sin dueño | de enero | para Marisol | en la esquina | y sal | del norte |
      a medianoche | de los abuelos | encendida | que vuelve`),
  },
  pt: {
    heads: words(
      `Tarde | Manhã | Rua | Areia | Samba | Janela | Maré | Carta | Beira | Chuva | Quintal | Domingo`,
    ),
    tails: words(`
      de verão | do porto | sem fim | para Celina | em Olinda | de vidro | no morro | azul | depois do mar
      | de abril | devagar | e café`),
  },
  ja: {
    heads: words(`
      Yoru no | Natsu no | Umi no | Ame no | Machi no | Tooi | Aoi | Shizuka na | Tokyo | Saigo no |
      Garasu no | Haru no`),
    tails: words(
      `Densha | Tegami | Kaze | Hikari | Mado | Kisetsu | Drive | Melody | Asa | Niwa | Kioku | Hashi`,
    ),
  },
  sv: {
    heads: words(`
      Vinter | Sista färjan | Ljus | Sånger | Norrsken | Huset | En promenad | Skogen | Tysta | Midsommar
      | Gatlyktor | Vals`),
    tails: words(`
      över Luleå | till Gotland | i november | från kusten | utan ord | vid älven | för Agnes | och snö |
      på söndag | i dimman | under isen | som dröjer`),
  },
  yo: {
    heads: words(
      `Lagos | Ibadan | Highlife | Omo | Oke | Sunny | Palmwine | Ife | Harbour | Ere | Market Day | Oju`,
    ),
    tails: words(
      `Express | Nights | Ayo | Rhythm | Oga | Special | Meji | Party | Titun | Time | Shuffle | Ola`,
    ),
  },
}

type EnglishWords = { adjectives: string[]; nouns: string[]; places: string[] }

/** English titles and group names, by the mood of a scene. */
export const english: Record<
  'rock' | 'machine' | 'smoke' | 'soul' | 'street' | 'roots' | 'field' | 'screen',
  EnglishWords
> = {
  rock: {
    adjectives: words(`
      Crooked | Velvet | Electric | Broken | Golden | Hollow | Restless | Paper | Feral | Second | Burning
      | Quiet | Northern | Plastic | Wild`),
    nouns: words(`
      Saint | Motorway | Orchard | Parade | Wolf | Mirror | Arcade | Thunder | Garden | Kingdom | Antenna
      | Stairs | Hurricane | Lantern | Pilot | Crown`),
    places: words(`
      Ashford Street | the Silver Lake | Marlow | the Flood Plain | Harrow Hill | the Last Exit | Carbon
      County`),
  },
  machine: {
    adjectives: words(`
      Parallel | Liquid | Infra | Solar | Binary | Deep | Static | Lunar | Modular | Phantom | Neon | Zero
      | Vertical | Distant | Cold`),
    nouns: words(`
      Vector | Circuit | Drift | Pulse | Signal | Transit | Grid | Horizon | Current | Sequence |
      Satellite | Voltage | Prism | Tunnel | Lattice | Echo`),
    places: words(
      `Sector Nine | the Night Bus | Kepler | Warehouse 14 | the Outer Ring | Terminal B | the Subfloor`,
    ),
  },
  smoke: {
    adjectives: words(`
      Blue | Late | Midnight | Slow | Round | Tender | Amber | Oblique | Brass | Second | Lonely | Minor |
      Sudden | Ivory | Open`),
    nouns: words(`
      Corner | Waltz | Avenue | Portrait | Conversation | Staircase | Raincoat | Interval | Lullaby |
      Balcony | Letter | Shoreline | Ballad | Minute | Suite`),
    places: words(
      `the Half Note Room | Lenox | Kingsway | the Harbor | Copenhagen | Ninth Street | the Terrace`,
    ),
  },
  soul: {
    adjectives: words(`
      Sweet | Sunday | Honest | Warm | Golden | Lasting | Uptown | Easy | True | Southern | Smooth |
      Midnight | Higher | Velvet | Real`),
    nouns: words(`
      Feeling | Promise | Fire | Groove | Honey | Testimony | Love | Weather | Sunshine | Kiss | Motion |
      Reason | Party | Devotion | Strut`),
    places: words(
      `Memphis Avenue | the Corner Store | Gary | the Eastside | Saturday | Your Door | the Disco`,
    ),
  },
  street: {
    adjectives: words(`
      Dusty | Grand | Concrete | Midnight | Lost | Raw | Ninth | Heavy | Classic | Broke | Gold | Silent |
      Outer | Sharp | Cold`),
    nouns: words(`
      Ledger | Blueprints | Chronicles | Corners | Tapes | Testament | Borough | Crates | Chess | Sermon |
      Receipts | Alibi | Transit | Verses | Scripture`),
    places: words(
      `Flatlands | the Stairwell | Block 12 | Sutter Avenue | the Basement | the Overpass | Fairfax`,
    ),
  },
  roots: {
    adjectives: words(`
      Righteous | Steady | Natural | Iron | Roots | Rising | Heavy | Upful | Hidden | Living | Morning |
      Mighty | Tropical | Simple | Deep`),
    nouns: words(`
      River | Lion | Hill | Chapter | Rockers | Harvest | Trumpet | Version | Foundation | Shepherd |
      Mountain | Dub | Message | Guidance | Sunrise`),
    places: words(
      `Orange Street | Halfway Tree | the Hills | Zion Gate | Port Royal | the Dub Shop | Babylon`,
    ),
  },
  field: {
    adjectives: words(`
      Old | Lonesome | Wooden | Silver | Plain | Winter | Barefoot | Gentle | Wandering | Green | Dry |
      Faded | Morning | Tall | Kind`),
    nouns: words(`
      Sparrow | Fence | Valley | Lantern | Fiddle | Harvest | Mill | Prayer | Creek | Blanket | Wagon |
      Meadow | Porch | Ferry | Almanac`),
    places: words(
      `Tallow Creek | the County Line | Aberfeld | the Low Road | Kestrel Bay | the Old Mill | Cedar Gap`,
    ),
  },
  screen: {
    adjectives: words(`
      Secret | Crimson | Silent | Distant | Invisible | Frozen | Private | Double | Final | Empty | Stolen
      | Golden | Strange | Black | Seventh`),
    nouns: words(`
      Witness | Island | Corridor | Dossier | Harbour | Theorem | Passenger | Garden | Inheritance |
      Observatory | Hour | Courier | Masquerade | Fugue | Expedition`),
    places: words(`Trieste | the Glass Coast | Room 19 | the Archive | Tangier | the Meridian | Lake Orta`),
  },
}

export const firstNames: Record<Tongue, string[]> = {
  en: words(`
    Marlon | Edith | Curtis | Loretta | Desmond | Ruby | Calvin | Joan | Walter | Nadine | Otis | Harriet
    | Leon | Clara | Vernon | Maxine | Elliot | Rosalind | Ambrose | Tessa`),
  de: words(
    `Jürgen | Annika | Holger | Silke | Matthias | Katrin | Uwe | Lene | Konrad | Heike | Torsten | Marlies`,
  ),
  fr: words(`
    Mathilde | Étienne | Solange | Lucien | Maëlle | Gaspard | Odile | Rémi | Colette | Bastien | Inès |
    Armand`),
  it: words(`
    Ornella | Fausto | Silvana | Renzo | Giada | Ettore | Lidia | Corrado | Mirella | Sandro | Alba |
    Tullio`),
  es: words(`
    Marisol | Ramiro | Graciela | Anselmo | Lucha | Efraín | Paloma | Octavio | Rocío | Hernán | Consuelo
    | Wilfrido`),
  pt: words(`
    Celina | Jairo | Marlene | Toninho | Iara | Evaldo | Lúcia | Dorival | Zuleica | Nelson | Rosinha |
    Abel`),
  ja: words(
    `Haruko | Kenji | Mayumi | Takuro | Reiko | Shinji | Ayako | Masato | Noriko | Hiroshi | Emiko | Tatsuo`,
  ),
  sv: words(
    `Agnes | Lennart | Maj-Britt | Gunnar | Elsa | Torbjörn | Ingrid | Mats | Siv | Anders | Ylva | Olof`,
  ),
  yo: words(
    `Adebayo | Folake | Tunde | Yetunde | Kehinde | Segun | Ronke | Olumide | Bisi | Gbenga | Taiwo | Sade`,
  ),
  jm: words(`
    Winston | Marcia | Delroy | Sonia | Errol | Hortense | Clive | Lascelles | Norma | Barrington |
    Glenroy | Cynthia`),
}

export const lastNames: Record<Tongue, string[]> = {
  en: words(`
    Hargrove | Pembury | Whitlock | Delacourt | Farrow | Ogilvie | Tatum-Hayes | Kettering | Lockridge |
    Marsh | Penhallow | Quill | Ransome | Stallworth | Thornbury | Underhill | Vickery | Wexley | Yarrow |
    Boothe`),
  de: words(`
    Brandauer | Fechner | Lindemuth | Rautenberg | Sörensen | Kallweit | Mertesacker | Vogelsang |
    Hirschfeld | Zellweg | Osterkamp | Brückner`),
  fr: words(`
    Delorme | Vauquelin | Peyrac | Sauvage | Lamoureux | Castelnau | Berthier | Rochefort | Mirande |
    Duvivier | Escande | Tessier`),
  it: words(`
    Bellandi | Castrovilli | Moretti | Scalfaro | Vitrani | Lombardini | Pescarolo | Rinaldesi |
    Torregrossa | Fabbrini | Orsolini | Marchetto`),
  es: words(`
    Villaseñor | Quintanilla | Arredondo | Montoro | Cifuentes | Lizarraga | Barrientos | Zapata | Olmedo
    | Peñaranda | Urrutia | Salcedo`),
  pt: words(`
    Figueira | Monteiro | Albuquerque | Saldanha | Bittencourt | Queirós | Meireles | Tavares | Vilela |
    Caldas | Pimenta | Rezende`),
  ja: words(`
    Kuramoto | Shirase | Tanigawa | Minase | Ogata | Hayashida | Kitamori | Sugimura | Asakura | Nomiya |
    Fujisawa | Ebihara`),
  sv: words(`
    Lindqvist | Hallgren | Åkerblom | Sandström | Wikander | Norrby | Ekdahl | Fagerlund | Stenmark |
    Bohman | Ljungdahl | Rosell`),
  yo: words(`
    Adeyemi | Balogun | Ogunleye | Akinwale | Olatunji | Fashola | Adegoke | Ojo | Bamidele | Oyelaran |
    Salako | Durojaiye`),
  jm: words(`
    Gayle | Braithwaite | Spence | McKenzie | Forrester | Bogle | Clarke-Hyde | Pinnock | Reckord | Wilmot
    | Tulloch | Levene`),
}

export const labelWords = words(`
  Halcyon | Tidewater | Nightjar | Meridian | Copperline | Lanterna | Ostrich | Fathom | Kingfisher | Low
  Tide | Parallax | Saltbox | Monument | Periscope | Tamarind | Quarry | Birdcage | Solstice | Ironbark |
  Magnolia | Pigeonhole | Orbit Lane | Sundial | Terrazzo | Umbra | Vesper | Wildcat | Yellow Door |
  Zephyr | Anchor & Hope | Blue Kettle | Cinnabar | Driftwood | Everglow | Foxglove | Gramercy |
  Hinterland | Isthmus | Juniper | Kaleido | Lodestar | Mosaico | Northbound | Oriole | Palisade |
  Quicksilver | Rosewood | Stereoscope | Tramline | Undertow`)

export const userNames = words(`
  vinylwanderer | needle_and_groove | marta.k | deadwax_dan | bassbin | crate_digger_77 | lisbonloops |
  hifi_hannah | oldschool45s | sven_on_wax | tokyo_obi | analogheart | rareearfuls | spindlehole |
  the_b_side | mono_mike | runout_rita | plattenpaul | discofever_ines | stylus_stu | kissa_listener |
  wax_museum | gatefold_gus | jukebox_jen | dubplate_dee | warehouse_finds | sleeve_notes |
  afrofunk_collector | quietstorm | lathe_cut | northernsoulboy | raredrops | tapehiss | canterbury_tales
  | minimal_wave | jazzcellar | recordfair_rob | ochre_vinyl | silverface | turntable_tom`)

export const cities: Record<string, string[]> = {
  US: ['Portland, Oregon', 'Chicago, Illinois', 'Austin, Texas'],
  UK: words(`Leeds | Bristol | Glasgow`),
  Germany: words(`Berlin | Leipzig | Köln`),
  France: words(`Lyon | Nantes | Paris`),
  Italy: words(`Torino | Bologna | Napoli`),
  Japan: words(`Osaka | Tokyo | Fukuoka`),
  Brazil: words(`Recife | São Paulo | Salvador`),
  Sweden: words(`Göteborg | Malmö | Uppsala`),
  Netherlands: words(`Utrecht | Rotterdam | Haarlem`),
  Spain: words(`Valencia | Bilbao | Sevilla`),
  Canada: words(`Montréal | Toronto | Halifax`),
  Australia: words(`Melbourne | Hobart | Perth`),
}

export const reviewTexts = [
  'Quiet vinyl, wide soundstage, and the bass finally has some room. The best pressing of this that I have heard.',
  'Bought it for the second side and ended up playing the first one all week.',
  'My copy had a slight warp but played without trouble. The mastering is a little bright for my taste.',
  'Compared with the original side by side: a touch less air on top, far less surface noise. Worth the money.',
  'Found this in a box outside a bakery for next to nothing. Still cannot believe it.',
  'The sleeve print is darker than on the first edition. Music is flawless, though.',
  'A record that grows with every play. The closing track alone is worth the price.',
  'Pressed a bit off-centre, you can hear it on the long notes. Otherwise a lovely package with good notes.',
  'Does anybody know whether the insert came with every copy? Mine has none.',
  'Heavy, flat and dead silent. This is how reissues should be done.',
  'Played it to a friend who never liked the genre. He went home with my spare copy.',
  'Decent sound, but the tracks fade earlier than on the single versions.',
]

export const replyTexts = [
  'Same here, mine came without the insert too.',
  'Try cleaning it first, mine was noisy until I did.',
  'Thanks, that helped me decide. Ordered!',
  'Mine is perfectly centred, maybe you were unlucky.',
]

export const listNames = [
  'Sunday morning records',
  'Best drum sounds',
  'Records my neighbours like',
  'Sleeves to frame',
  'Desert island dozen',
  'Bought for the cover',
  'Long train rides',
  'Records that sound like rain',
  'First pressings to look for',
  'Dance floor, 2 am',
  'Kitchen radio classics',
  'One perfect side',
  'For headphones only',
  'Odd time signatures',
  'Small labels, big sound',
  'Winter listening',
]

export const feedbackTexts = {
  good: [
    'Fast shipping, graded exactly as described. Thank you!',
    'Great communication and very careful packing.',
    'Record even better than described. Recommended!',
    'Paid at once, a pleasure to deal with.',
    'All perfect, hope to trade again.',
  ],
  fair: [
    'Item fine, but it took two weeks to ship.',
    'Sleeve had more wear than described, solved by a small refund.',
  ],
  bad: [
    'Never shipped, had to ask for my money back.',
    'Graded far too kindly, and no answer to my messages.',
  ],
}
