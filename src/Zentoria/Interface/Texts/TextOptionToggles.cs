/*
 * Ties toggles to the options behind them. A ChoiceToggle counts as on while its option holds its
 * number, and writes that number when switched on. Toggles of one option thus need not know each
 * other: the changed value turns the former one off. Derived classes supply just the option and
 * the number.
 */
using System.Globalization;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Toggles;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Texts;

/// <summary>One of several values of an option; switching it off chooses none of the others.</summary>
public abstract class ChoiceToggle : ReactiveToggle
{
    protected abstract IntOption Option { get; }

    protected abstract int Choice { get; }

    protected override ReadOnlyValue<bool> EnableProperty => Option.Property.Map(x => x == Choice);

    protected override void SetEnabled(bool isEnabled)
    {
        if (isEnabled) Option.SetValue(Choice);
    }
}

public sealed class TextSpeedOptionToggle : ChoiceToggle
{
    [Authored] TextSpeedOptions.Speed _speed = default;

    protected override IntOption Option => TextSpeedOptions.Instance.TextSpeed;

    /// <summary>
    /// The option holds a plain number, so the enum member is compared and written as its int.
    /// </summary>
    protected override int Choice => (int)_speed;
}

public sealed class TextFontSizeOptionToggle : ChoiceToggle
{
    [Authored] TextFontOptions.Size _size = default;

    protected override IntOption Option => TextFontOptions.Instance.FontSize;

    protected override int Choice => (int)_size;
}

/// <summary>Chooses one frame rate, and writes it on its label.</summary>
public sealed class FPSOptionToggle : ChoiceToggle
{
    [Authored] int _value = 0;
    [Authored] Text? _text = null;

    protected override IntOption Option => DisplayOptions.Instance.FPS;

    protected override int Choice => _value;

    /// <summary>
    /// Without an authored label the first one among the children is used, even an inactive one;
    /// one of the two has to exist.
    /// </summary>
    protected override void OnStart() => (_text ?? GetInChildren<Text>(includeInactive: true)!).Value = _value.ToString(CultureInfo.InvariantCulture);
}

public sealed class TextAnimationDisableOptionToggle : OptionToggle
{
    protected override BoolOption Option => TextAnimationOptions.Instance.TextAnimationDisabled;
}
