using SkiaSharp;
using Zentoria.Engine.Text;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.TextAnimation;

public interface ITextAnimation
{
    /// <summary>Moves one vertex of a character.</summary>
    void Animation(int vertexIndex, float time, int wordIndex, in TextCharacter charInfo, Span<Vector3> verts, Span<SKColor> colors, int totalVisibleChars,
        TextLayout textInfo, int startAnimIndex, int endAnimIndex);
}

/// <summary>A movement of letters that texts name by its key.</summary>
public abstract class TextAnimationData : DataAsset, ITextAnimation
{
    [Authored] string _key = "";
    [Authored] float _durationSec = 0;

    /// <summary>The key that texts use: the name of the asset unless another is authored.</summary>
    public virtual string Key => _key == "" ? Name : _key;

    /// <summary>How many seconds the movement lasts; 0 for one that never ends.</summary>
    public virtual float DurationSec => _durationSec;

    public abstract void Animation(int vertexIndex, float time, int wordIndex, in TextCharacter charInfo, Span<Vector3> verts, Span<SKColor> colors,
        int totalVisibleChars, TextLayout textInfo, int startAnimIndex, int endAnimIndex);
}

/// <summary>Finds movements by their keys.</summary>
public sealed class TextAnimationLibrary : StaticDataHolder<TextAnimationData[]>
{
    readonly Dictionary<string, TextAnimationData> byKey = [];

    public TextAnimationData? Get(string key)
    {
        if (byKey.Count == 0) RefreshDict();
        return byKey.GetValueOrDefault(key);
    }

    public void RefreshDict()
    {
        byKey.Clear();
        foreach (var animation in Value) byKey[animation.Key] = animation;
    }
}

/// <summary>Sets the whole text in motion.</summary>
public sealed class TextAnimationFormatter : TextFormatter
{
    [Authored] TextAnimationData _animation = null!;

    public override string ProcessString(string originalString) => $"<anim={_animation.Key}>{originalString}</anim>";
}
