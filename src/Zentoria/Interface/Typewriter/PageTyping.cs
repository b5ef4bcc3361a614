using Zentoria.Engine.Canvas;
using Zentoria.Interface.TextAnimation;
using Zentoria.Interface.Texts;

namespace Zentoria.Interface.Typewriter;

/// <summary>One page while it is typed: which characters have begun to appear, and how far each has come.</summary>
sealed class PageTyping(Text text, ITextTyperAnimation animation, float delayPerCharacter, HashSet<int> pauses, double startTime)
{
    const int underlineVertices = 12;

    readonly float appearDuration = delayPerCharacter * animation.CharacterAnimationDurationMultiplier;
    readonly int characterCount = text.GetVisibleCharacterCount();
    readonly List<int> takenPauses = [];
    double pauseEnd;
    double lastPausedStep;
    double pausedTime;
    int typedCharacters;

    public bool IsPaused { get; private set; }

    public bool IsOver(double now) => now >= startTime + delayPerCharacter * characterCount + appearDuration + pausedTime;

    public void ShowFrame(double now)
    {
        text.Layout.Rebuild();
        UpdatePause(now);
        var layout = text.Layout;
        var visibleIndex = 0;
        foreach (ref readonly var character in layout.Characters)
        {
            if (!character.IsVisible) continue;
            var age = now - startTime - delayPerCharacter * visibleIndex - GetPauseDeltaT(visibleIndex);
            var t = Math.Clamp((float)age / appearDuration, 0, 1);
            animation.Animation(visibleIndex, typedCharacters, t, layout.Mesh.Vertices, layout.Mesh.Colors, character);
            if (character.UnderlineVertexIndex > 0) ShowUnderline(character.UnderlineVertexIndex, visibleIndex <= typedCharacters);
            visibleIndex++;
        }
        text.RefreshMeshGraphicData();
    }

    public void Advance(double now)
    {
        if (!IsPaused) typedCharacters = (int)Math.Ceiling((now - startTime - pausedTime) / delayPerCharacter);
    }

    void UpdatePause(double now)
    {
        if (IsPaused)
        {
            if (now >= pauseEnd)
            {
                IsPaused = false;
                return;
            }
            pausedTime += now - lastPausedStep;
        }
        else
        {
            if (!pauses.Remove(typedCharacters)) return;
            IsPaused = true;
            pauseEnd = now + animation.PauseDurationSec;
            takenPauses.Add(typedCharacters);
        }
        lastPausedStep = now;
    }

    /// <summary>How long pauses have held this character up. Those that a frame jumped over hold nothing up.</summary>
    float GetPauseDeltaT(int visibleIndex)
    {
        var count = 0;
        foreach (var place in takenPauses)
            if (place < visibleIndex) count++;
        return count * animation.PauseDurationSec;
    }

    void ShowUnderline(int vertexIndex, bool isShown)
    {
        var alpha = (byte)(isShown ? 255 : 0);
        foreach (ref var color in text.Layout.Mesh.Colors.Slice(vertexIndex, underlineVertices)) color = color.WithAlpha(alpha);
    }
}
