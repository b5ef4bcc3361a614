using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Content;

public class AuthoredContentTests
{
    [Fact]
    public void EveryAssetTemplateAndSceneLoads()
    {
        using var app = new App();
        app.PrepareForTest();
        var content = new ContentLibrary(ContentFolder.Find(), typeof(GameText).Assembly, typeof(App).Assembly);
        app.Services.Add(content);
        Assert.Empty(content.CheckAll().Select(static x => x.Message));
    }
}
