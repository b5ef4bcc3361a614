using Xunit;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Localization;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Tests.Texts;

public sealed class DropDownTests : IDisposable
{
    readonly TestGame game = TextSample.Start();
    readonly DropDown languages;

    public DropDownTests() => languages = game.Get<DropDown>("Language");

    public void Dispose() => game.Dispose();

    [Fact]
    public void ThePlayerChoosesALanguageAndEveryTextFollows()
    {
        Assert.Equal(["English", "Français"], languages.Options);
        languages.Value = 1;
        game.Frames(1);
        Assert.Equal("fr", LanguageOptions.Instance.Language.Value);
        Assert.Equal("Langue", game.Get<Engine.Canvas.Text>("Title").Value);
        Assert.Equal(["Lente", "Moyenne", "Rapide"], game.Get<DropDown>("Speed").Options);
        Assert.StartsWith("«\u00A0Trois", game.Get<Engine.Canvas.Text>("Sample").Value);
    }

    [Theory]
    [InlineData("fr", 1)]
    [InlineData("ja", 0)]
    public void ALanguageChangedElsewhereIsNotUndone(string key, int shown)
    {
        languages.Object.Active = false;
        LanguageOptions.Instance.Language.SetValue(key);
        languages.Object.Active = true;
        game.Frames(2);
        Assert.Equal(key, LanguageOptions.Instance.Language.Value);
        Assert.Equal(shown, languages.Value);
    }

    [Fact]
    public void BackClosesTheOpenListAndNothingElse()
    {
        var isOtherClosed = false;
        CancelableActionStack.Instance.Add(new CancelableAction(() => isOtherClosed = true));
        languages.Show();
        game.Frames(2);
        Assert.True(CancelableActionStack.Instance.CancelLastAction());
        game.Frames(2);
        Assert.False(languages.IsExpanded);
        Assert.False(isOtherClosed);

        languages.Show();
        game.Frames(2);
        languages.Hide();
        game.Frames(2);
        Assert.True(CancelableActionStack.Instance.CancelLastAction());
        Assert.True(isOtherClosed);
    }
}
