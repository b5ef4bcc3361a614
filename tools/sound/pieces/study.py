"""The other half of an afternoon with a book: as quiet as the first, a little slower, and it knows the way home. Whoever hums speaks low."""
from kit.piece import Piece
from kit.score import *

K = -5                                          # G, below
A = Harmony("C | Am7 | Fmaj7 | G7sus | Em7 | Am7 | Dm7 | G", up=K)
Z = Harmony("C/E | F | G/F | Em7 | Am7 | D7 | Fmaj7 | C", up=K)
B = Harmony("F | Em7 | Dm7 | C | F | G/F | Em7 | Am7", up=K)
C = Harmony("Am7 | Am7/G | Fmaj7 | C/E | Dm7 | F | G7sus | G", up=K)
D = Harmony("C | G/B | Am7 | Em/G | Fmaj7 | C/E | F G | C", up=K)


def piece():
    p = Piece('study', 'Second Cup', 78, 56, key='G', wet=-11, reverb='small', breath=1.5, harmony=A + Z + B + C + B + D + Z, eq=[('peak', 1900, -3.5, .6), ('high', 6000, -3)],
              mood='quiet attention, a little later', use='lessons, taking turns with Warm Hands; libraries')
    R = lambda n: rest(4 * n)
    t = lambda s, v='mp', up=0: tune('<%s>' % v + s, up=K + up)
    p.part('vibes', t("z2 G c | e3 d | z2 c A | G4 | z2 B d | c3 E | z2 F A | B4"), R(24), t("z2 f e | d3 B | z2 A F | E4 | z A c f | g3 f | e4 | z4"), R(16), level=-2, pan=-.15, lead=True)
    p.part('nylon', R(8), t("z G c e | f3 e | d2 B2 | G4 | z A c e | ^f3 d | e2 c2 | c4"), R(24), t("e3 c | d3 B | c3 A | B4 | A2 c2 | G2 c2 | A c d B | c4"), R(8), level=-2, pan=.15, lead=True, ring=.6)
    p.part('recorder', R(16), t("A4 | z2 G E | F3 A | G4 | z2 c A | B3 d | e2 d2 | c4", 'p', 12), R(32), level=-4, pan=.1, lead=True, gens=[(8, -1400)])
    p.part('clarinet', R(24), t("z4 | c3 B | A4 | z2 G E | F4 | z2 A c | d4- | d2 z2"), R(16), t("z4 | z2 A c | B4 | z2 G B | c4 | z2 A ^F | A2 G2 | E4"), level=-3, pan=.2, lead=True, gens=[(8, -1400)])
    f = lambda h, pat, v=.42: h.arp(pat, .5, 48, 66, 4, v, 2.4)
    p.part('rhodes', f(A, "1 . . 3 2 . 4 ."), f(Z, "1 . 3 . 2 . . 3"), f(B, "1 2 . 3 . . 4 ."), f(C, "1 . . . 3 . 2 ."), f(B, "1 . 3 . 4 . 2 ."), f(D, "1 . . 3 2 . 4 ."), f(Z, "1 . . . 3 . 2 ."), level=-4, pan=-.2, width=1.1)
    p.part('harp', R(16), B.arp(". . . 2 . . 3 .", .5, 57, 74, 4, .4, 2), R(8), B.arp(". . 1 . 2 . 3 .", .5, 57, 74, 4, .4, 2), D.arp(". . . . . 2 3 4", .5, 57, 74, 4, .4, 2), R(8), level=-11, pan=.35)
    p.part('softstrings', R(24), C.pad(52, 69, 3, .34), B.pad(52, 69, 3, .32), R(8), Z.pad(52, 69, 3, .32), level=-9, width=1.2)
    p.part('softbass', *[h.bass('r _ _ 5', lo=31, hi=47, v=.5) for h in (A, Z, B, C, B, D, Z)], level=-6)
    p.part('drum', R(16), drums(32, .25, brush='....g.......g...', shaker='g.....g.'), R(8), drums(64, .25, brush='....g.......g...', shaker='g.....g.'), R(8), level=-15)
    return p
