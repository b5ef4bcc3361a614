using System.Xml.Linq;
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

    /// <summary>Players who cannot tell red from green see it in gold.</summary>
    [Fact]
    public void WhatIsSaidOfAMistakeHasTheColourOfMistakes()
    {
        string[] views = ["AlmostRightTextView", "AssociationExerciceReminderView", "PuzzleMistakeText"];
        var said = Directory.EnumerateFiles(Path.Combine(ContentFolder.Find(), "templates"), "*.xml", SearchOption.AllDirectories)
            .SelectMany(static x => XDocument.Load(x).Descendants()).Where(x => views.Contains(x.Name.LocalName)).ToArray();
        Assert.Equal(views, said.Select(static x => x.Name.LocalName).Distinct().Order());
        Assert.All(said, static x => Assert.Equal("colours/failure", x.Parent!.Element("GameColorApplier")?.Attribute("color")?.Value));
    }
}
