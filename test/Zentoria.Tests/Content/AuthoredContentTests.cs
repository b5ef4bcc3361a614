using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;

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
}
