"""A small shop with a bell over the door: clocks that disagree, a drawer that sticks, and somebody who is in no hurry to sell anything."""
from kit.piece import Piece
from kit.score import *

K = 5                                           # F
A = Harmony("C | G/B | Am | G | F | C/E | D7 | G7", up=K)
Z = Harmony("C | G/B | Am | G | F | C/E | F G7 | C", up=K)
B = Harmony("Am | Em | F | C | Am | Em | D7 | G7", up=K)
C = Harmony("F | C/E | Dm7 | C | F | C/E | D7 | Gsus4 G", up=K)


def piece():
    p = Piece('shop', 'Three Clocks', 100, 48, key='F', wet=-12, reverb='small', breath=1, harmony=A + Z + B + C + Z + Z,
              mood='curious, dusty, polite', use='small shops, an empty theatre, a sewing room')
    R = lambda n: rest(4 * n)
    t = lambda s, v='mp', up=0: tune('<%s>' % v + s, up=K + up)
    p.part('bassoon', t("E/ G/ .c .G z | D/ G/ .B .G z | c/ B/ A/ G/ .E z | D3 z | F/ A/ .c .A z | E/ G/ .c .G z | ^F/ A/ d/ c/ .A z | .B .G .D z", 'mf', -12), R(32),
           t("e/ d/ c/ G/ .E z | d/ c/ B/ G/ .D z | c/ d/ e/ c/ .A z | .B .B .G z | f/ e/ d/ c/ .A .F | e/ c/ G/ E/ .C .E | F/ A/ c/ A/ B/ d/ f/ d/ | .e .c z2", 'mf', -12), level=-1, pan=.15, lead=True)
    p.part('marimba', R(8), t("e3/2 d/ .c z | d3/2 c/ .B z | c/ B/ A/ B/ .c .E | .G .G z2 | A3/2 c/ f2 | e3/2 c/ G2 | A/ c/ f/ e/ d/ c/ B/ d/ | .c .c c z"), R(32), level=-1, pan=-.15, lead=True)
    p.part('musicbox', R(16), t("A2 c e | B2 G2 | A/ B/ c/ A/ F2 | E4 | A2 c e | g2 e B | ^f/ e/ d/ c/ A2 | .B .B G z", 'mp', 12), R(24), level=-3, pan=.2, lead=True)
    p.part('nylon', R(24), t("c3 A | G3 E | F/ G/ A/ F/ d2 | c3 z | a3 f | e3 c | d/ c/ A/ ^F/ D2 | G2 B2"), R(16), level=-1, pan=-.1, lead=True, ring=.6)
    p.part('clarinet', R(32), t("G3 E | G2 B2 | A c e z | d/ e/ d/ B/ G2 | c3/2 A/ F2 | G3/2 E/ c2 | A c B/ c/ d/ f/ | e2 c z"), R(8), level=-1, pan=.1, lead=True, gens=[(8, -900)])
    pluck = lambda h, pat=". 2 . 3 . 2 . 4", v=.45: h.arp(pat, .5, 53, 70, 4, v, .7)
    p.part('pizz', pluck(A), pluck(Z, ". 3 . 2 . 4 . 2"), R(8), pluck(C), pluck(Z), pluck(Z, ". 3 . 2 . 4 . 2"), level=-8, pan=.3)
    p.part('harp', R(16), B.arp("1 . 2 . 3 . 2 .", .5, 50, 69, 4, .42, 2), C.arp("1 . 3 . 2 . 4 .", .5, 50, 69, 4, .42, 2), R(16), level=-9, pan=-.3)
    p.part('softbass', *[h.bass('r . 5 .', lo=31, hi=47, v=.55) for h in (A, Z, B, C, Z, Z)], level=-7)
    # tick, tock, and one that is late
    p.part('drum', drums(64, .25, rim='g...o...g...o...', blocklow='......g.........'), drums(32, .25, rim='g...g...g...g...'), drums(96, .25, rim='g...o...g...o...', blocklow='......g.......g.'), level=-16)
    return p
