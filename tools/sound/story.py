"""What is heard in the small scenes of the story, and nowhere else. Longer than the other effects: a scene waits for them."""
import numpy as np
from kit import matter
from kit.matter import *

HARMONICA = (0, 22)


def rand(a, b):
    return matter._rng.uniform(a, b)


def throat(notes, sec, formants, breath=.05, rough=0., wobble=5.2):
    """Somebody's voice without words: (time, Hz) are the corners of its melody."""
    t = T(sec)
    f = np.interp(t, [a for a, _ in notes], [b for _, b in notes])
    f = f * (1 + .012 * np.sin(2 * np.pi * wobble * t) + rough * np.interp(t, np.linspace(0, sec, int(60 * sec)), matter._rng.uniform(-1, 1, int(60 * sec))))
    x = 2 * (np.cumsum(f) / RATE % 1) - 1 + breath * hiss(sec)[:len(t)]
    return band(sum(g * band(x, c / w, c * w, 1) for c, w, g in formants), None, 5200)


def bamboo_spout():
    trickle = [(rand(0, 1.1), rand(.05, .25), drop(rand(600, 1700), rand(.4, 1), .1, rand(.015, .03))) for _ in range(34)]
    knock = mixed((0, 1, struck(392, (1, 2.4, 4.1), (.1, .05, .02), (1, .4, .2), .5)), (0, .5, wood(900, 1.2, .4, .12)))
    return mixed(*trickle, (1.3, 2.2, knock), (1.62, .5, knock))


def birds():
    def chirp(f, s, bend):
        t = T(s)
        return np.sin(2 * np.pi * np.cumsum(f * (1 + bend * np.sin(np.pi * t / s))) / RATE) * arch(s, .35, 1.2)
    first = [(.1 + .16 * k, .8, chirp(3600 - 120 * k, .1, .16)) for k in range(5)]
    other = [(1.3 + d, .45, chirp(f, s, .08)) for d, f, s in ((0, 4700, .07), (.1, 4300, .07), (.22, 5000, .16))]
    return mixed(*first, *other, *[(2.05 + .16 * k, .7, chirp(3500 + 90 * k, .1, .16)) for k in range(4)])


def bricks():
    one = lambda f: mixed((0, .7, band(hiss(.22), 300, 2600) * arch(.22, .4, 1.2)), (.2, 1.1, wood(f, 1.8, .5, .2)), (.2, 1, thud(110, .16, .04)))
    return mixed((0, 1, one(310)), (.62, .9, one(280)), (1.2, 1, one(335)))


def cough():
    one = lambda s: band(hiss(s), 350, 2600) * env(s, .006, .05) + .5 * throat([(0, 190), (s, 120)], s, ((600, 1.3, 1), (1300, 1.2, .6)), .6) * env(s, .006, .06)
    return mixed((0, 1, one(.22)), (.27, .75, one(.2)))


def harmonica_awful():
    return font(HARMONICA, [(0, 72, .5, 100), (0, 73, .5, 96), (.55, 79, .35, 104), (.6, 78, .4, 96), (1.05, 70, .9, 108), (1.05, 71, .8, 100), (1.3, 77, .6, 96)], 2.2)


def harmonica_three_notes():
    return font(HARMONICA, [(0, 76, .5, 84), (.62, 79, .5, 88), (1.24, 74, 1.1, 84)], 2.8)


def heron_call():
    one = lambda s: throat([(0, 330), (s * .3, 380), (s, 250)], s, ((900, 1.3, 1), (1900, 1.2, .8), (3100, 1.15, .4)), .5, .22) * arch(s, .25, .9)
    return mixed((0, 1, one(.42)), (.62, .7, one(.34)))


def kettle():
    s = 3.
    t = T(s)
    whistle = np.sin(2 * np.pi * np.cumsum(np.interp(t, [0, 1.4, s], [1150, 1780, 1820]) * (1 + .006 * np.sin(2 * np.pi * 9 * t))) / RATE)
    return whistle * np.interp(t, [0, .5, 1.6, 2.6, s], [0, .1, .7, .7, 0]) + .5 * band(hiss(s), 1500, 8000) * np.interp(t, [0, .4, 2.4, s], [0, .6, .5, 0])


def long_a():
    s = 3.2
    return throat([(0, 150), (.4, 172), (2.4, 176), (s, 140)], s, ((760, 1.2, 1), (1180, 1.15, .7), (2600, 1.1, .22)), .05) * np.interp(T(s), [0, .08, 2.7, s], [0, 1, 1, 0])


def long_breath():
    s = 2.4
    return sweep(hiss(s), np.interp(T(s), [0, .9, 1.1, s], [700, 1500, 1300, 500]), 1.5) * np.interp(T(s), [0, .7, .95, 1.15, 1.5, s], [0, .5, .05, .1, .9, 0])


def mimi_hums():
    s = 3.4
    hum = throat([(0, 294), (.5, 294), (.55, 330), (1.1, 330), (1.15, 262), (1.8, 262), (1.9, 294), (s, 290)], s, ((300, 1.4, 1), (620, 1.25, .4), (2300, 1.1, .05)), .04)
    return hum * np.interp(T(s), [0, .06, .5, .55, 1.1, 1.15, 1.8, 1.88, 2.9, s], [0, 1, .8, 1, .8, 1, .7, 1, .6, 0])


def one_clap():
    return mixed((0, 1, band(hiss(.09), 700, 5200) * env(.09, .001, .016)), (.004, .6, band(hiss(.09), 500, 2400) * env(.09, .001, .02)), (0, .4, thud(190, .08, .02)))


def phone():
    def ringing(s):
        x = np.zeros(int((s + .5) * RATE))
        for k, at in enumerate(np.arange(0, s, .047)):
            b = struck(1320 if k % 2 else 1560, (1, 2.76, 5.4), (.09, .05, .02), (1, .4, .2), .4)
            i = int(at * RATE)
            x[i:i + len(b)] += b
        return x
    return mixed((0, 1, ringing(.9)), (1.7, 1, ringing(.9)))


def pot_hum():
    s = 3.9
    t = T(s)
    x = sum(a * np.sin(2 * np.pi * f * t + .4 * np.sin(2 * np.pi * w * t)) for f, a, w in ((98, 1, .6), (98.9, .8, .4), (196, .5, .9), (294, .3, 1.3), (392, .14, .7)))
    return (x + .25 * band(hiss(s), 90, 500)) * np.interp(t, [0, 1.4, 2.9, s], [0, 1, .9, 0])


def pots_ringing():
    return mixed(*[(rand(0, 2.6) ** 1.1, rand(.1, .8), struck(rand(1900, 4600), (1, 1.6, 2.8), (.2, .1, .05), (1, .4, .2), .5)) for _ in range(26)])


def river():
    s = 3.9
    bubbles = [(rand(0, 3.6), rand(.05, .3), drop(rand(380, 1400), rand(.4, 1), .12, rand(.015, .035))) for _ in range(150)]
    return mixed((0, .5, band(hiss(s), 350, 3800) * (.8 + .2 * np.sin(2 * np.pi * .7 * T(s))) * np.interp(T(s), [0, .6, 3, s], [0, 1, 1, 0])), *bubbles)


def running():
    foot = lambda f: mixed((0, 1, band(hiss(.06), 600, 3800) * env(.06, .001, .01)), (0, .9, thud(f, .08, .02)))
    return mixed(*[(.19 * k, .6 + .4 * (1 - k / 10), foot(125 if k % 2 else 140)) for k in range(10)])


def smash():
    shards = [(rand(.02, .55) ** 1.3, rand(.15, .8), struck(rand(1400, 5200), (1, 1.7, 2.9, 4.2), (.05, .03, .02, .01), (1, .6, .4, .2), .2)) for _ in range(30)]
    return mixed((0, 1.6, band(hiss(.2), 700, 9000) * env(.2, .001, .03)), (0, 1.2, thud(120, .2, .05)), *shards)


def thunder():
    s = 3.9
    roll = sum(a * np.exp(-np.maximum(0, T(s) - at) / d) * (T(s) > at) for at, a, d in ((.05, 1, .25), (.45, .7, .5), (1.1, .8, .5), (1.9, .35, .7)))
    return 3 * band(hiss(s), 45, 240) * roll + .5 * band(hiss(s), 300, 2400) * np.exp(-T(s) / .12) + .4 * band(hiss(s), 200, 700) * roll ** 2


def train():
    wheels = mixed((0, 1, struck(240, (1, 2.1, 3.3), (.05, .03, .02), (1, .6, .4), .16)), (0, .8, thud(85, .16, .05)), (.09, .8, struck(260, (1, 2.1, 3.3), (.05, .03, .02), (1, .6, .4), .16)))
    horn = sum(np.sin(2 * np.pi * f * T(.9)) + .4 * np.sin(4 * np.pi * f * T(.9)) for f in (370, 466)) * arch(.9, .2, .6)
    gaps = np.cumsum([0, .62, .56, .5, .46, .43, .41])
    return mixed((0, .5, horn), *[(.9 + a, .9 - .07 * k, wheels) for k, a in enumerate(gaps - gaps[0]) if .9 + a < 3.7])


def plane():
    """The belt lamp goes on, then four engines make up their mind."""
    s = 3.9
    power = np.interp(T(s), [0, .5, 2.4, 3.2, s], [.1, .25, 1, .7, 0])
    whine = np.sin(2 * np.pi * np.cumsum(np.interp(T(s), [0, 2.4, s], [420, 980, 900])) / RATE)
    roar = sweep(hiss(s), 350 + 1100 * power, 1.3) + 1.2 * band(hiss(s), 60, 260)
    return mixed((0, 1, (roar + .05 * whine) * power), (.1, .35, struck(880, (1, 2), (.5, .2), (1, .2), .9)), (.45, .35, struck(698, (1, 2), (.6, .2), (1, .2), 1)))


def wind_bell():
    one = lambda f: struck(f, (1, 2.32, 4.25), (.7, .3, .12), (1, .35, .15), 1.9)
    return mixed((0, 1, one(2350)), (.34, .5, one(2360)), (1.2, .7, one(2345)))


def wind_in_pines():
    s = 3.9
    c = np.interp(T(s), [0, 1.3, 2.1, 3, s], [900, 2300, 1500, 2000, 800])
    return sweep(hiss(s), c, 1.1) * np.interp(T(s), [0, 1.3, 2.1, 3, s], [0, 1, .45, .7, 0]) + .25 * band(hiss(s), 150, 600) * arch(s, .5, 1)


TABLE = [
    ('bambooSpout', bamboo_spout, -5, 'water tips a bamboo, which knocks on a stone'), ('birds', birds, -10, 'the first ones in the morning'),
    ('bricks', bricks, -5, 'a kiln is opened'), ('cough', cough, -8, 'in the third row'), ('harmonicaAwful', harmonica_awful, -6, 'a beginner'),
    ('harmonicaThreeNotes', harmonica_three_notes, -6, 'the beginning of a tune'), ('heronCall', heron_call, -8, 'a heron flies off'),
    ('kettle', kettle, -10, 'it sings'), ('longA', long_a, -8, 'a very long vowel, far away'), ('longBreath', long_breath, -8, 'on the telephone'),
    ('mimiHums', mimi_hums, -8, 'the rest of the tune'), ('oneClap', one_clap, -6, 'too early'), ('phone', phone, -7, 'an old telephone, twice'),
    ('potHum', pot_hum, -4, 'the pot that tells the truth'), ('potsRinging', pots_ringing, -10, 'glaze that cools'), ('river', river, -12, 'below the window'),
    ('running', running, -8, 'somebody is late'), ('smash', smash, -5, 'a bowl that was not good enough'), ('thunder', thunder, -3, 'near'),
    ('plane', plane, -7, 'it leaves, it lands'), ('train', train, -6, 'it leaves, it arrives'), ('windBell', wind_bell, -9, 'a bell in a tree'), ('windInPines', wind_in_pines, -10, 'one gust')]
