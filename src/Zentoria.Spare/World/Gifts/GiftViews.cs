/*
 * Two ways to show gifts: an animation played when one is refused, and a text in which a
 * placeholder becomes the number given so far.
 */
using System.Globalization;
using Zentoria.Interface.Animators;
using Zentoria.Story.Inventory;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;

namespace Zentoria.World.Gifts;

[Requires(typeof(BasicAnimator))]
public sealed class AnimatorAfterWrongGiftSend : Component
{
    [Authored] NPCGiftSaveData _savedData = null!;

    BasicAnimator animator = null!;

    protected override void OnCreated() => animator = Get<BasicAnimator>()!;

    /// <summary>
    /// Tied to being enabled, so a refusal while disabled plays nothing.
    /// </summary>
    protected override void OnEnabled() => _savedData.OnGiftDone.Where(static x => !x.Accepted).Subscribe(_ => animator.Animate()).AddToEnabled(this);
}

public sealed class NPCGiftItemCountTextFormatter : TextFormatter
{
    [Authored] string _parameterToReplace = "#VALUE";
    [Authored] NPCData _npc = null!;
    [Authored] ItemData _item = null!;
    [Authored] NPCGiftSaveData _savedData = null!;

    /// <summary>
    /// The count is read on each call and grouped by the current culture, so 1234 may read 1,234.
    /// </summary>
    public override string ProcessString(string originalString) =>
        originalString.Replace(_parameterToReplace, _savedData.GetItemCountGivenToNPC(_item, _npc).ToString("N0", CultureInfo.CurrentCulture));
}
