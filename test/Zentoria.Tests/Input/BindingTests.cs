using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Storage;
using Zentoria.Input.Bindings;
using Zentoria.Interface.Bindings;
using Zentoria.Interface.ControlHints;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Save.Manager;
using Zentoria.Tests.Game.Saves;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Containers;

namespace Zentoria.Tests.Input;

public sealed class BindingTests : IDisposable
{
    readonly InputGame game = new();

    public void Dispose() => game.Dispose();

    static ControlBindingSaveDataHolder Saved => Asset<ControlBindingSaveDataHolder>("input/bindings/saved");

    static InputAction Action(string name) => Asset<InputActionReference>($"input/actions/{name}").Action!;

    static bool IsWaiting => Asset<UIScreen>("screens/waitingForInput").IsInStack.Value;

    Hands OpenControls(Way way)
    {
        game.Show("scene/interface");
        Asset<UIScreen>("screens/options").Open();
        game.Play.Seconds(.5);
        var hands = new Hands(game, way);
        hands.Use("ControlsTab");
        return hands;
    }

    string Shown(string row) => game.Play.Get<Text>($"{row}/Label").Value;

    [Fact]
    public void NoControlMeansTwoThingsAtOnceFromTheStart()
    {
        var all = Asset<InputActionDataList>("input/bindings/all");
        var shared = from action in all.Value.Select(static x => x.Action!).Distinct()
                     from other in all.FindRelated(action)
                     from path in PathsOf(action).Intersect(PathsOf(other), StringComparer.OrdinalIgnoreCase)
                     select $"{path}: {action.Name} and {other.Name}";
        Assert.Empty(shared);

        static IEnumerable<string> PathsOf(InputAction action) => action.Bindings.Select(static x => x.EffectivePath).Where(static x => x != "");
    }

    [Fact]
    public void AKeyIsBoundAnewUnlessAnotherActionHasIt()
    {
        var interact = Action("interact");
        interact.Enable();
        var hands = OpenControls(Way.Keyboard);
        hands.Use("Interact/Keys");
        Assert.True(IsWaiting);
        Assert.False(interact.Enabled);

        // Two that are taken: by the dictionary, and by the second way to walk.
        game.Tap(Key.Q);
        Assert.Equal("Q is already used for “Open the dictionary”. Press another one.", game.Play.Get<Text>("Conflict").Value);
        game.Tap(Key.UpArrow);
        Assert.Contains("“Walk up”", game.Play.Get<Text>("Conflict").Value);
        Assert.True(IsWaiting);

        game.Tap(Key.F);
        game.Play.Seconds(.5);
        Assert.Equal((false, true, "<Keyboard>/f"), (IsWaiting, interact.Enabled, interact.Bindings[0].EffectivePath));
        Assert.Contains(game.Canvas.GetAllInChildren<ControlRebindingForGroupTextView>(), x => x.Get<Text>()!.Value == "F");
        Assert.Contains("<Keyboard>/f", Saved.GetOption("player").Value);
        Assert.Equal("", Saved.GetOption("ui").Value);

        hands.Use("Interact/Reset");
        Assert.Equal(("<Keyboard>/e", ""), (interact.Bindings[0].EffectivePath, Saved.GetOption("player").Value));
    }

    [Fact]
    public void AResetTakesTheKeyBackFromWhoeverGotItMeanwhile()
    {
        var hands = OpenControls(Way.Mouse);
        Bind("Interact", Key.F);
        Bind("Bag", Key.E);
        Bind("Map", Key.B);
        Bind("Hint", Key.K);
        hands.Use("Interact/Reset");
        Assert.Equal(["e", "b", "m", "k"], new[] { "interact", "bag", "map", "hint" }.Select(static x => Action(x).Bindings[0].EffectivePath.Split('/')[^1]));

        void Bind(string row, Key key)
        {
            hands.Use(row + "/Keys");
            game.Tap(key);
            game.Play.Seconds(.5);
        }
    }

    /// <summary>
    /// Else Enter would close the menu instead of choosing in it, Space skip a scene instead of leading on, 1 answer a question
    /// that somebody wants to hear again, and whoever corrects what they type would leave.
    /// </summary>
    [Theory]
    [InlineData("Menu", Key.Enter, "Confirm")]
    [InlineData("Menu", Key.Space, "Confirm")]
    [InlineData("Bag", Key.Enter, "Confirm")]
    [InlineData("Map", Key.F10, "Quit")]
    [InlineData("Map", Key.F9, "Open the console")]
    [InlineData("Previous", Key.F9, "Open the console")]
    [InlineData("Listen", Key.Digit1, "Answer")]
    [InlineData("Back", Key.Digit4, "Answer")]
    [InlineData("Back", Key.Backspace, "Delete")]
    [InlineData("Previous", Key.UpArrow, "Choose")]
    [InlineData("Interact", Key.PageUp, "Back to the last line")]
    [InlineData("Bag", Key.Space, "")]
    [InlineData("Interact", Key.Enter, "")]
    public void KeysThatLeadOnAreNotGivenAway(string row, Key key, string usedFor)
    {
        OpenControls(Way.Mouse).Use(row + "/Keys");
        game.Tap(key);
        game.Play.Seconds(.5);
        Assert.Equal(usedFor != "", IsWaiting);
        if (IsWaiting) Assert.Contains($"“{usedFor}”", game.Play.Get<Text>("Conflict").Value);
        else Assert.Equal($"<Keyboard>/{key.ToString().ToLowerInvariant()}", Action(row.ToLowerInvariant()).Bindings[0].EffectivePath);
    }

    [Fact]
    public void KeysOfTheJourneyHoldOnTheNextTitle()
    {
        var files = new MemoryFiles();
        foreach (var (changed, key) in new[] { ("interact", "f"), ("bag", "n"), ("map", "k") })
        {
            using var next = new TestGame(prepare: app => app.Services.Add(new Preferences(files)));
            Assert.Equal(changed == "interact" ? "<Keyboard>/e" : "<Keyboard>/f", Action("interact").Bindings[0].EffectivePath);
            Action(changed).OverridePath(0, $"<Keyboard>/{key}");
            Saved.Save(Action(changed));
        }
    }

    /// <summary>What was bound on the title goes along into the journey that is opened next, and nothing else of the last one.</summary>
    [Fact]
    public void EachJourneyHasItsOwnKeys()
    {
        Slots.Put("left", "playerName", "{'N':'Ai'}");
        Slots.Put("right", "playerName", "{'N':'Ben'}");
        var saves = SaveManager.Instance!;
        saves.LoadSaveSlot("left");
        Bind("interact", 0, "f");
        Bind("move", 1, "i");
        saves.LoadSaveSlot("right");
        Saved.ResetAllToDefault();
        Bind("bag", 0, "n");
        Bind("move", 2, "k");
        saves.CloseSlot();
        Bind("map", 0, "v");
        Bind("move", 3, "j");
        saves.LoadSaveSlot("left");
        Assert.Equal(["f", "b", "v", "i", "s", "j"], Keys());
        saves.LoadSaveSlot("right");
        Assert.Equal(["e", "n", "m", "w", "k", "a"], Keys());
        saves.CloseSlot();
        Saved.ResetAllToDefault();
        saves.LoadSaveSlot("left");
        Assert.Equal(["f", "b", "v", "i", "s", "j"], Keys());

        // What another action has there stays with it: then those that wanted its place stay, too. Two may change places.
        saves.CloseSlot();
        Saved.ResetAllToDefault();
        saves.LoadSaveSlot("right");
        saves.CloseSlot();
        Bind("interact", 0, "v");
        Bind("bag", 0, "f");
        Bind("move", 1, "j");
        Bind("move", 2, "w");
        saves.LoadSaveSlot("left");
        Assert.Equal(["f", "b", "v", "i", "w", "j"], Keys());
        saves.CloseSlot();
        Bind("interact", 0, "b");
        Bind("bag", 0, "f");
        saves.LoadSaveSlot("left");
        Assert.Equal(["b", "f", "v", "i", "w", "j"], Keys());

        static void Bind(string action, int binding, string key)
        {
            Action(action).OverridePath(binding, $"<Keyboard>/{key}");
            Saved.Save(Action(action));
        }

        static string[] Keys() => [.. new[] { ("interact", 0), ("bag", 0), ("map", 0), ("move", 1), ("move", 2), ("move", 3) }
            .Select(static x => Action(x.Item1).Bindings[x.Item2].EffectivePath.Split('/')[^1])];
    }

    [Fact]
    public void AButtonOfAGamepadIsBoundToOneDirection()
    {
        var hands = OpenControls(Way.Gamepad);
        var pad = InputSystem.Instance.Gamepad!;
        hands.Use("WalkUp/Pad");
        // A key does not fit, and what is pressed does nothing else.
        game.Tap(Key.Z);
        Assert.True(IsWaiting);
        // It would also click wherever the pointer is.
        game.Tap(pad.RightTrigger);
        Assert.Contains("“Click”", game.Play.Get<Text>("Conflict").Value);
        game.Tap(pad.LeftStickPress);
        game.Play.Seconds(.5);
        Assert.False(IsWaiting);
        var move = Action("move");
        Assert.Equal("leftStickPress", move.GetBindingPathFromGroup("Gamepad", "up", "", out _));
        Assert.Equal("dpad/down", move.GetBindingPathFromGroup("Gamepad", "down", "", out _));

        // What one goes through answers with does not also turn back to the last line.
        hands.Use("Previous/Pad");
        game.Tap(pad.Dpad.Up);
        Assert.True(IsWaiting);
    }

    [Fact]
    public void ASwitchBindsOneCertainKey()
    {
        var row = game.AddButton("Switch", "center 200 60", button =>
        {
            var one = button.Object;
            one.AddComponent(new InputActionHolder().With("action", Asset<InputActionData>("input/bindings/interact")));
            one.AddComponent(new BindingGroupDataContainer().With("bindingGroup", Asset<BindingGroupData>("input/bindings/keyboard")));
            one.AddComponent<ReactiveBoolDataContainer>();
            one.AddComponent(new ControlSimpleRebindToggle().With("bindingPath", "<Keyboard>/space").With("label",
                one.GetInChildren<Text>(includeInactive: true))
                .With("saveData", Saved).With("library", Asset<InputTextLibrary>("input/hints/library")));
        });
        var isOn = row.Get<ReactiveBoolDataContainer>()!;
        Assert.Equal(("[Space]", false), (row.GetInChildren<Text>()!.Value, isOn.Value));
        game.Play.Frames(2);
        game.Play.Click("Switch");
        Assert.Equal((true, "<Keyboard>/space", "<Gamepad>/buttonSouth"),
            (isOn.Value, Action("interact").Bindings[0].EffectivePath, Action("interact").Bindings[1].EffectivePath));
        game.Play.Click("Switch");
        Assert.Equal((false, "<Keyboard>/e"), (isOn.Value, Action("interact").Bindings[0].EffectivePath));
    }

    [Theory]
    [InlineData("the key for back")]
    [InlineData("the button of the screen")]
    [InlineData("the screen is closed")]
    public void TheWaitCanBeGivenUp(string how)
    {
        var interact = Action("interact");
        interact.Enable();
        OpenControls(Way.Mouse).Use("Interact/Keys");
        Assert.False(interact.Enabled);
        if (how == "the key for back") game.Tap(Key.Escape);
        else if (how == "the button of the screen") game.Play.Click("Cancel");
        else Asset<UIScreen>("screens/waitingForInput").Close();
        game.Play.Seconds(.5);
        game.Tap(Key.F);
        Assert.Equal((false, true, "<Keyboard>/e"), (IsWaiting, interact.Enabled, interact.Bindings[0].EffectivePath));
    }

    [Fact]
    public void EverySlotHasItsOwnBindings()
    {
        Faults.Expect("The stored bindings of 'player' cannot be read");
        var interact = Action("interact");
        Saved.SetSaveFolder("mine");
        interact.OverridePath(0, "<Keyboard>/f");
        Saved.Save(interact);
        var mine = Saved.GetOption("player").Value;

        var changes = 0;
        using var _ = Saved.OnAllActionChanged.Subscribe(_ => changes++);
        foreach (var (stored, path) in new[] { ("", "<Keyboard>/e"), (mine, "<Keyboard>/f"), ("{ broken", "<Keyboard>/e") })
        {
            Saved.GetOption("player").Value = stored;
            Saved.Load("any");
            Assert.Equal(path, interact.Bindings[0].EffectivePath);
        }
        Assert.Equal(3, changes);

        Saved.GetOption("player").Value = mine;
        Saved.Load("any");
        Saved.ResetAllToDefault();
        Assert.Equal(("", "<Keyboard>/e", 5), (Saved.GetOption("player").Value, interact.Bindings[0].EffectivePath, changes));
    }

    [Theory]
    [InlineData("Keyboard&Mouse", "Up", "", "W")]
    [InlineData("Keyboard&Mouse", "up", "Arrows", "Up Arrow")]
    [InlineData("Keyboard&Mouse", "", "", "W S A D | Up Arrow Down Arrow Left Arrow Right Arrow")]
    [InlineData("Gamepad", "left", "", "D-Pad/Left")]
    [InlineData("gamepad", "left", "", "")]
    [InlineData("Keyboard&Mouse", "up", "dpad", "")]
    public void ADirectionIsFoundByItsNames(string group, string part, string composite, string text)
    {
        var move = Action("move");
        Assert.Equal(text, move.GetBindingFromGroupDisplayString(group, part, composite, showOnlyFirst: false));
        Assert.Equal(text.Split(" | ")[0], move.GetBindingFromGroupDisplayString(group, part, composite, showOnlyFirst: true));
    }

    [Theory]
    [InlineData("en", Key.F10, "F10")]
    [InlineData("en", Key.Numpad5, "Numpad 5")]
    [InlineData("fr", Key.Delete, "Suppr")]
    [InlineData("fr", Key.RightCtrl, "Ctrl")]
    public void KeysAreCalledWhatIsWrittenOnThem(string language, Key key, string name)
    {
        LanguageOptions.Instance.Language.SetValue(language);
        game.Play.Frames(3);
        Assert.Equal(name, Asset<InputTextLibrary>("input/hints/library").LocalizeControl(InputSystem.Instance.Keyboard![key]));
    }

    [Theory]
    [InlineData(Key.Numpad5, true)]
    [InlineData(Key.Space, true)]
    [InlineData(Key.Digit5, false)]
    [InlineData(Key.Enter, false)]
    public void SomeKeysAlsoType(Key key, bool types)
    {
        var action = new InputAction("any", ActionType.Button, "", new InputBinding($"<Keyboard>/{(key == Key.Digit5 ? "5" : key.ToString())}"));
        Assert.Equal((true, types), (action.HasKey(key), action.HasInputCharKey()));
    }
}
