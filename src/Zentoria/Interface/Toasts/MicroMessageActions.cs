/*
 * Raises toasts from authored settings, either when triggered or when the processor beside the
 * component reports success. Both ways take a builder from MicroMessageManager, fill its model
 * through the setters and end with Show, which hands it to the displayer; settings made later
 * would miss that call. Without a manager no toast appears.
 */
using SkiaSharp;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Colours;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Toasts;

public sealed class MicroMessageCreator : TriggerableAction
{
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] GameText _text = new();
    [Authored] SKColor _color = default;
    [Authored] float _fontSizeMultiplier = 1;
    [Authored] float _showDurationSec = 1.5f;
    [Authored] bool _clearStackBeforeShow = true;
    [Authored] Optional<GameSound> _sound = default;
    [Authored] Optional<Sprite> _image = default;

    public override void Trigger(SceneObject? source) => CreateMessage();

    public void CreateMessage()
    {
        if (MicroMessageManager.Instance is not { } manager) return;
        // Comes before Show, so that the clearing cannot take the new message with it.
        if (_clearStackBeforeShow) manager.ClearQueue();
        var builder = manager.Create(_microMessage).SetText(_text).SetTextColor(_color).SetFontSizeMultiplier(_fontSizeMultiplier);
        // An image or sound that was not authored is not set, so the model keeps what Create gave
        // it.
        if (_image.TryGet(out var image)) builder.SetImage(image);
        if (_sound.TryGet(out var sound)) builder.SetSound(sound);
        builder.Show(_showDurationSec);
    }
}

/// <summary>Tells the player that the form beside it did its work.</summary>
[Requires(typeof(IProcessor))]
public sealed class ProcessSuccessFeedbackView : Component
{
    const float durationSec = 1.5f;

    [Authored] MicroMessageBlueprint _blueprint = null!;
    [Authored] GameSound? _sound = null;
    [Authored] GameText _text = new();
    [Authored] GameColor _color = null!;

    /// <summary>
    /// The manager is looked up at each success, not at the start. The subscription is tied to the
    /// component itself, not to its being enabled.
    /// </summary>
    protected override void OnStart() => Get<IProcessor>()!.SuccessEvent.Subscribe(_ =>
        MicroMessageManager.Instance?.Create(_blueprint).SetText(_text).SetTextColor(_color.Color).SetSound(_sound).Show(durationSec)).AddTo(this);
}
