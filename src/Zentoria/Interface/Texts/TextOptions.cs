/*
 * Holds the player's text settings and turns the chosen numbers into multipliers. The options keep
 * an enum member as its int, so renumbering members changes what a held number means.
 */
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Texts;

/// <summary>How fast texts are typed.</summary>
public sealed class TextSpeedOptions : AppWide<TextSpeedOptions>
{
    public enum Speed { Slow = 0, Medium = 1, Fast = 2 }

    public static float TextSpeedMultiplier => GetMultiplier((Speed)Instance.TextSpeed.Value);

    public readonly IntOption TextSpeed = new("textSpeedOption", (int)Speed.Medium);

    /// <summary>
    /// A number outside the enum gives 1, which differs from Medium's 1.5.
    /// </summary>
    public static float GetMultiplier(Speed speed) => speed switch
    {
        Speed.Slow => .75f,
        Speed.Medium => 1.5f,
        Speed.Fast => 3,
        _ => 1,
    };
}

public sealed class TextFontOptions : AppWide<TextFontOptions>
{
    public enum Size { Small = 0, Medium = 1, Big = 2 }

    public static float TextFontSizeMultiplier => GetFontSizeMultiplier((Size)Instance.FontSize.Value);

    /// <summary>
    /// Follows later changes of the option, whereas TextFontSizeMultiplier reads it once.
    /// </summary>
    public static ReadOnlyValue<float> FontSizeMultiplierProperty => Instance.FontSize.Property.Map(static x => GetFontSizeMultiplier((Size)x));

    public readonly IntOption FontSize = new("textFontSize", (int)Size.Medium);

    /// <summary>
    /// Medium has no case of its own and shares the 1 of unknown numbers. An authored size of 20
    /// becomes 16, 20 or 25.
    /// </summary>
    public static float GetFontSizeMultiplier(Size size) => size switch
    {
        Size.Small => .8f,
        Size.Big => 1.25f,
        _ => 1,
    };
}

public sealed class TextAnimationOptions : AppWide<TextAnimationOptions>
{
    public readonly BoolOption TextAnimationDisabled = new("textAnimationDisabled", false);
}
