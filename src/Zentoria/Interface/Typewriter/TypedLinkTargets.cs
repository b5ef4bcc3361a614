using Zentoria.Interface.Texts;

namespace Zentoria.Interface.Typewriter;

/// <summary>The links of a page can be chosen once it can be read.</summary>
[Requires(typeof(TextTyper))]
public sealed class TypedLinkTargets : LinkTargets
{
    protected override void OnStart()
    {
        base.OnStart();
        var typer = Get<TextTyper>()!;
        typer.OnStartTyping.Subscribe(_ => HideFrom(0)).AddTo(this);
        typer.OnPageTyped.Subscribe(_ =>
        {
            var page = Text.CurrentPageInfo();
            Place(page.FirstCharacter, page.LastCharacter);
        }).AddTo(this);
    }
}
