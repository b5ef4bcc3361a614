using R3;
using Xunit;
using Zentoria.Engine.Platform;
using Zentoria.Toolkit.Rating;

namespace Zentoria.Tests.Toolkit;

public sealed class RatingTests : IDisposable
{
    readonly AuthoredGame game = new();

    public void Dispose() => game.Dispose();

    List<string> Opened => ((RecordingUrlOpener)game.App.Services.Get<IUrlOpener>()).Opened;

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 0)]
    public void WithoutADialogTheStoresPageOpensEachTime(bool opensPage, int times)
    {
        var opener = AddOpener(opensPage);
        opener.Trigger(null);
        opener.Trigger(null);
        Assert.Equal(times, Opened.Count);
    }

    [Fact]
    public void APlatformThatNeverAnswersIsGivenUp()
    {
        AppRatingManager.Instance.Platform = new SlowPlatform();
        AddOpener(opensPage: true).Trigger(null);
        game.Seconds(4.8);
        Assert.Empty(Opened);
        game.Seconds(0.4);
        Assert.Equal(["https://a.itch.io/b/rate?source=game"], Opened);
    }

    InAppRatingOpener AddOpener(bool opensPage)
    {
        game.WriteAssets("apps", """<GameAppData name="game" itchioCompanyName="a" itchioAppId="b" />""");
        return game.Add("Opener", $"""<InAppRatingOpener currentAppData="apps/game" openStorePageIfError="{opensPage}" />""").Get<InAppRatingOpener>()!;
    }

    sealed class SlowPlatform : IAppRatingPlatform
    {
        public bool IsInit => false;
        public bool HasRatingSystem => true;

        public Observable<bool> Init() => Observable.Return(false);

        public Observable<bool> RateApp() => Observable.Never<bool>();
    }
}
