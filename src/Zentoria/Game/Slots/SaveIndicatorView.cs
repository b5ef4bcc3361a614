using Zentoria.Interface.Widgets;
using Zentoria.Save.Holders;

namespace Zentoria.Game.Slots;

/// <summary>Glows whenever something the player did is saved.</summary>
public sealed class SaveIndicatorView : GlowingMark
{
    const float fadeDuration = 0.5f;

    [Authored] SaveDataList _saveList = null!;

    protected override float FadeSeconds => fadeDuration;

    protected override void OnStart()
    {
        base.OnStart();
        _saveList.Value.Where(static x => x.CanDisplaySavefeedback()).Select(static x => x.IsSaving).Merge()
            .Where(static x => x).Subscribe(_ => Glow()).AddTo(this);
    }
}
