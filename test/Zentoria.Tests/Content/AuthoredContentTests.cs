using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;

namespace Zentoria.Tests.Content;

public class AuthoredContentTests
{
    [Fact]
    public void EverythingAuthoredLoadsAndEveryNameLeadsSomewhere()
    {
        using var app = new App();
        app.AddTestServices();
        ZentoriaGame.AddContent(app);
        Assert.Empty(new ContentCheck(ContentLibrary.Current).FindProblems());
    }
}
