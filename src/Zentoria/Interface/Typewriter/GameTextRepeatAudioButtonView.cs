using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Typewriter;

/// <summary>Offers to hear a text again, once it is typed and if it has a voice.</summary>
public sealed class GameTextRepeatAudioButtonView : WidgetWithContent
{
    [Authored] TextTyper _typer = null!;

    GameTextDataContainer gameTextData = null!;

    protected override void OnCreated() => gameTextData = GetInParents<GameTextDataContainer>()!;

    protected override void OnStart()
    {
        Hide();
        _typer.OnStartTyping.Subscribe(_ => Hide()).AddTo(this);
        _typer.OnPageTyped.Subscribe(_ => Show(gameTextData.Value?.HasAudio() ?? false)).AddTo(this);
    }
}
