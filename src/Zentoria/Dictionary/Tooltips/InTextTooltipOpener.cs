using Zentoria.Interface.Texts;
using Zentoria.Interface.Tooltips;

namespace Zentoria.Dictionary.Tooltips;

/// <summary>Explains what the links of the text beside it stand for.</summary>
[Requires(typeof(TextMeshLinkSelector))]
public abstract class InTextTooltipOpener : Component
{
    [Authored] TooltipBlueprint _tooltip = null!;
    [Authored] float _verticalOffset = 60;

    protected override void OnStart() => Get<TextMeshLinkSelector>()!.OnLinkClicked.Subscribe(x => Open(x.LinkInfo.Id ?? "")).AddTo(this);

    protected abstract void Open(string linkId);

    protected TooltipBuilder? Create(string tag) => TooltipManager.Instance?.Create(_tooltip).SetVerticalOffset(_verticalOffset).SetTag(tag);
}
