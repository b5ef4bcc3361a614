using Xunit;
using Zentoria.Checks;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Tests.Content;

public class AuthoredContentTests
{
    [Fact]
    public void EverythingAuthoredLoadsAndEveryNameLeadsSomewhere()
    {
        using var app = new App();
        app.PrepareForTest();
        ZentoriaGame.AddContent(app);
        Assert.Empty(new ContentCheck(ContentLibrary.Current).FindProblems());
    }

    /// <summary>The player reads the key then.</summary>
    [Fact]
    public void AKeyWithoutATextIsAFaultAndATextOfItsOwnIsNone()
    {
        using var app = new App();
        app.PrepareForTest();
        ZentoriaGame.AddContent(app);
        var texts = Asset<GameTextDictionaryVariable>("texts");
        Faults.Expect("There is no text 'Popup/BackToTitel' in content/tables/texts.tsv. Did you mean 'Popup/BackToTitle'?");
        Assert.Equal(["Popup/BackToTitel", "16:9"], new[] { "Popup/BackToTitel", "16:9" }.Select(x => texts.GetText(x)!.GetText()));
    }
}
