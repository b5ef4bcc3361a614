"""Tools for composing, playing, mixing and measuring. Where this Python has no numpy, the system's own Python takes over."""
import os, shutil, sys

try:
    import numpy, scipy
except ImportError:
    other = shutil.which('python3', path=os.defpath)
    if other and os.path.realpath(other) != os.path.realpath(sys.executable):
        os.execv(other, [other] + sys.argv)
    raise SystemExit('Needs: apt-get install python3-numpy python3-scipy fluidsynth fluid-soundfont-gm opus-tools')
