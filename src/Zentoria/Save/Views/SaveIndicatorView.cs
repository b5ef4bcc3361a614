using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Widgets;
using Zentoria.Save.Holders;

namespace Zentoria.Save.Views;

/// <summary>Glows for a moment whenever something the player did is saved.</summary>
public sealed class SaveIndicatorView : WidgetWithContent
{
    const float FadeDuration = 0.5f;

    [Authored] Image _image = null!;
    [Authored] SaveDataList _saveList = null!;

    protected override void OnStart()
    {
        _image.Color = ColorUtils.Invisible;
        _saveList.Value.Where(static x => x.CanDisplaySavefeedback()).Select(static x => x.IsSaving).Merge()
            .Where(static x => x).Subscribe(_ => Glow()).AddTo(this);
    }

    void Glow()
    {
        Show(true);
        var tweens = TweenRunner.Current;
        tweens.KillAll(this);
        tweens.Sequence().WithTarget(this)
            .Append(FadeTo(1)).AppendInterval(FadeDuration)
            .Append(FadeTo(0)).AppendInterval(FadeDuration)
            .AppendCallback(Hide);
    }

    Tween FadeTo(float alpha) =>
        TweenRunner.Current.To(_image, static x => x.Color, static (x, color) => x.Color = color, ColorUtils.Transparent(alpha), FadeDuration);
}
