using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.World.Bubbles;

/// <summary>A short line said in passing.</summary>
public abstract class BubbleDialogue : DataAsset
{
    [Authored] float _durationSec = 2.5f;
    [Authored] Optional<GameSound?> _sound = default;

    /// <summary>How long the bubble stays while nobody holds it.</summary>
    public float DurationSec => _durationSec;
    public GameSound? Sound => _sound.Or(null);

    /// <summary>Whether it may be said by now.</summary>
    public virtual bool IsInTime => true;
}

public sealed class GameTextBasedBubbleDialogue : BubbleDialogue, IHasText
{
    [Authored] GameText _gameText = new();

    readonly Func<bool>? isInTime;

    public GameTextBasedBubbleDialogue() { }

    public GameTextBasedBubbleDialogue(GameText text, Func<bool>? isInTime = null) => (_gameText, this.isInTime) = (text, isInTime);

    public override bool IsInTime => isInTime?.Invoke() ?? true;

    public GameText GetGameText() => _gameText;

    public string GetText() => _gameText.ToString();
}

/// <summary>Holds what the bubble says, for its views.</summary>
public sealed class BubbleDialogueDataContainer : ReactivePropertyDataContainer<BubbleDialogue?>;
