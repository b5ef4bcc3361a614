/*
 * Checks the rules of the screen stack without any picture: which screens are in it, in what
 * order, and which of them are visible. The constructor prepares screens named by single letters
 * and spread over layers, and a test plays a string of letters and signs on them. Within a layer
 * the upper screen hides the lower, while screens of different layers are visible together. The
 * list and each screen's own flags are compared at the end, as they have to agree.
 */
using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Interface.Screens;

namespace Zentoria.Tests.Interface;

public sealed class ScreenStackTests : IDisposable
{
    readonly App app = new();
    readonly UIScreenStack stack = new();
    readonly Dictionary<char, UIScreen> screens = [];

    /// <summary>a and b share a layer, x and y another one; s stays open on back; p frames a and b.</summary>
    public ScreenStackTests()
    {
        var (first, second, frame) = (new UIScreenLayer(), new UIScreenLayer(), new UIScreenLayer());
        foreach (var name in "ab") Add(name, new UIScreen(), first);
        foreach (var name in "xys") Add(name, new UIScreen(), second);
        // The parent is added after a and b because it takes them from the dictionary.
        Add('p', new UIScreenParent().With("children", new[] { screens['a'], screens['b'] }), frame);
        screens['s'].With("dontCloseOnBack", true);

        void Add(char name, UIScreen screen, UIScreenLayer layer) => screens[name] = screen.With("layer", layer).With("stack", stack);
    }

    public void Dispose() => app.Dispose();

    /// <summary>Small letters open, "+a" replaces, "-a" closes, "^a" closes what is above, "&lt;" goes back, "!" closes all, "*a" opens alone.</summary>
    [Theory]
    [InlineData("ax", "ax", "ax")]
    [InlineData("ab", "ab", "b")]
    [InlineData("aba", "aba", "a")]
    [InlineData("aba<", "ab", "b")]
    [InlineData("aa", "a", "a")]
    [InlineData("asb<", "as", "as")]
    [InlineData("asb<<", "as", "as")]
    [InlineData("pa-a", "", "")]
    [InlineData("pa+b", "pb", "pb")]
    [InlineData("pax-a", "", "")]
    [InlineData("ps<", "ps", "ps")]
    [InlineData("a+a", "a", "a")]
    [InlineData("a+x", "ax", "ax")]
    [InlineData("ax+b", "axb", "xb")]
    [InlineData("xabp^a", "xa", "xa")]
    [InlineData("axb^a", "a", "a")]
    [InlineData("ax^x", "ax", "ax")]
    [InlineData("ax^b", "ax", "ax")]
    [InlineData("axb-a", "", "")]
    [InlineData("axp!", "", "")]
    [InlineData("ax*b", "b", "b")]
    public void ScreensOpenCoverAndClose(string play, string open, string visible)
    {
        // A sign that needs a screen takes the next letter with it by moving the index on. In
        // "pa+b" p and a are opened and + then uses b, which replaces a and leaves "pb".
        for (var i = 0; i < play.Length; i++)
        {
            switch (play[i])
            {
                case '+': screens[play[++i]].OpenWithReplace(); break;
                case '-': screens[play[++i]].Close(); break;
                case '^': screens[play[++i]].CloseAllScreenUntilMe(); break;
                case '*': screens[play[++i]].CloseAllThenOpen(); break;
                // Going back counts as handled even when the screen refuses to close: in "asb<<"
                // the first step closes b, the second leaves s where it is, and both return true.
                case '<': Assert.True(stack.CloseLast(isReplace: false, isBack: true)); break;
                case '!': stack.CloseAll(); break;
                default: screens[play[i]].Open(); break;
            }
        }
        // The stack is compared from bottom to top. Closing a screen also closes those above it,
        // so "axb-a" leaves nothing, and replacing in "ax+b" gives "axb", since the top screen x
        // lies in another layer than b.
        Assert.Equal(open, string.Concat(stack.Stack.Select(NameOf)));
        // A screen can be in the stack twice, as in "aba", but is visible or not only once, so
        // repeats are removed before the names are joined.
        Assert.Equal(visible, string.Concat(stack.Stack.Distinct().Where(x => x.IsVisible.Value).Select(NameOf)));
        Assert.All(screens.Values, x => Assert.Equal(stack.Contains(x), x.IsInStack.Value));
    }

    /// <summary>
    /// Whoever listens to the list hears of a new screen while its flag still says it is not in the
    /// stack. The flags follow, on opening and on closing alike with the stack first and the
    /// visibility second.
    /// </summary>
    [Fact]
    public void TheListTellsOfAScreenBeforeItsFlags()
    {
        var told = new List<string>();
        stack.Stack.Added.Subscribe(x => told.Add($"added {x.Value.IsInStack.Value}"));
        screens['a'].IsInStack.Changes.Subscribe(x => told.Add($"in stack {x}"));
        screens['a'].IsVisible.Changes.Subscribe(x => told.Add($"visible {x}"));
        screens['a'].Open();
        screens['a'].Close();
        Assert.Equal(["added False", "in stack True", "visible True", "in stack False", "visible False"], told);
        // With the stack empty, going back and closing a screen that is not in it both return
        // false and do nothing else.
        Assert.False(stack.CloseLast(isReplace: false, isBack: true));
        Assert.False(stack.Close(screens['a']));
    }

    /// <summary>
    /// Looks the letter up from the screen, the reverse of the dictionary's direction.
    /// </summary>
    char NameOf(UIScreen screen) => screens.First(x => x.Value == screen).Key;
}
