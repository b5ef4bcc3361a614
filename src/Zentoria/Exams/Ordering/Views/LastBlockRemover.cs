using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input.Actions;
using Zentoria.Interface.Buttons;

namespace Zentoria.Exams.Ordering.Views;

/// <summary>The key that deletes a letter elsewhere does what a click on the last block of the sentence does.</summary>
public sealed class LastBlockRemover : Component
{
    [Authored] InputActionReference _deleteInput = null!;

    protected override void OnStart() => _deleteInput.Action?.Enable();

    protected override void OnEnabled() => _deleteInput.Action?.Performed.Subscribe(_ => Remove()).AddToEnabled(this);

    void Remove()
    {
        var last = Object.Children.LastOrDefault(static x => x.Get<AnswerByBlockElementDataContainer>()!.Block.Value?.IsFixed() == false);
        if (last?.GetInChildren<Button>() is { } button && button.IsClickableAndInteractable()) button.Click();
    }
}
