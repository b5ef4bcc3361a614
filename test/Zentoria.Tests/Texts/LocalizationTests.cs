using R3;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Interface.Localization;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Tests.Texts;

public sealed class LocalizationTests
{
    [Theory]
    [InlineData("fr-CA", null, "fr", "fr", false)]
    [InlineData("de-DE", null, "en", "en", false)]
    [InlineData("ja-JP", null, "en", "ja", true)]
    [InlineData("fr-FR", "gone", "fr", "fr", false)]
    [InlineData("fr-FR", "en", "en", "en", false)]
    public void TheFirstStartChoosesByTheSystem(string system, string? saved, string main, string secondary, bool usesSecondary)
    {
        using var game = new TextGame(system);
        if (saved is not null) LocalPrefs.Instance.SetString("GameLanguagePref", saved);
        game.StartLocalization();
        Assert.Equal(main, LocalPrefs.Instance.GetString("GameLanguagePref"));
        Assert.Equal(main, Asset<LanguageVariable>("languages/main").Value!.Key);
        Assert.Equal(secondary, Asset<LanguageVariable>("languages/secondary").Value!.Key);
        Assert.Equal(usesSecondary, LanguageOptions.Instance.IsUsingSecondaryLanguage);
    }

    [Fact]
    public void EveryTextFollowsTheLanguageAndViewsHearOfItOnceAFrame()
    {
        using var game = new TextGame();
        var text = new LocalizedString("Basic/Yes");
        var fixedText = GameText.Parse("Basic/Yes");
        Assert.Equal("Basic/Yes", text);
        game.StartLocalization();
        Assert.Equal("Yes", text);

        var seen = new List<string>();
        using var _ = LanguageOptions.Instance.OnLanguageChanged.Subscribe(_ => seen.Add(text));
        LanguageOptions.Instance.Language.SetValue("fr");
        Assert.Equal("fr", LanguageOptions.Instance.SecondaryLanguage.Value);
        Assert.Empty(seen);
        game.Frames(2);
        Assert.Equal(["Oui"], seen);
        Assert.Equal("Oui", fixedText);
        Assert.Equal("thème", GameText.Parse("Word/Short/K00011"));
    }

    [Fact]
    public void EmptyCellsFallBackAndRowsTooShortAreLeftOut()
    {
        using var game = new TextGame("fr-FR");
        game.StartLocalization();
        var table = Asset<LocalizationData>("languages/table");
        table.Import(
            TextTable.Parse("Key\tAudioIndex\tEnglish\tFrench\nsea\t12\tsea\tmer\nsky\t0\tsky\t\ngap\t\tgap\t \nshort\t0", "first"),
            TextTable.Parse("French\tKey\nvent\twind", "second"));
        var texts = table.GenerateDictionary<LocalizedEntry>();
        Assert.Equal(["mer", "sky", " ", "vent"], texts.Values.Select(x => x.GetText()));
        Assert.Equal([true, false, false, false], texts.Values.Select(x => x.HasAudio()));
        Assert.Equal("Audio/Localized/12", texts["sea"].AudioFileAddress);
        Assert.Equal("fr", table.GetLanguageFromHeaderValue("French")!.Key);
    }

    [Theory]
    [InlineData("fr-CH", "en", "123,456")]
    [InlineData("de-DE", "fr", "123\u202f456")]
    [InlineData("en-IN", "en", "1,23,456")]
    public void NumbersFollowTheLanguageOfTheGameAndTheRegionThatSpeaksIt(string system, string language, string written)
    {
        using var game = new TextGame(system);
        game.StartLocalization();
        LanguageOptions.Instance.Language.SetValue(language);
        Assert.Equal(written, 123456.ToCultureString());
    }

    [Fact]
    public void LabelsAndTimesAreWrittenAsTheLanguageDoes()
    {
        using var game = new TextGame();
        game.StartLocalization();
        var colon = Asset<AppendColonTextFormatter>("formatters/colon");
        Assert.Equal("Name:", colon.ProcessString("Name"));
        LanguageOptions.Instance.Language.SetValue("fr");
        Assert.Equal("Nom :", colon.ProcessString("Nom"));
        Assert.Equal("8 juillet 2024", new DateTime(2024, 7, 8).ToLocalizedString(Asset<Language>("languages/french"), "d MMMM yyyy"));
    }

    [Fact]
    public void AnUnknownLanguageShowsTheDefaultOneAndKeepsThePlayersChoice()
    {
        using var game = new TextGame();
        game.StartLocalization();
        LanguageOptions.Instance.Language.SetValue("eo");
        Assert.Equal("English", Asset<LanguageVariable>("languages/main").Value!.DisplayName);
        Assert.Equal("eo", LocalPrefs.Instance.GetString("GameLanguagePref"));
    }
}
