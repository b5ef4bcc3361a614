/*
 * Pins down the text that Json writes and what it accepts when reading. The nested types are
 * sample data whose public fields give the members and their order. Expected texts are compared
 * whole, so a changed field order, default or escape fails them.
 */
using System.Numerics;
using System.Text.Json;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Storage;

namespace Zentoria.Engine.Tests.Storage;

public class JsonTests
{
    public class Slot
    {
        public string? N;
        public long D = 7;
        public float[]? P;
        public Dictionary<string, int>? I;
        public List<Part>? Skins;
        /// <summary>
        /// A property, so it is absent from the expected texts, which hold fields only.
        /// </summary>
        public int Count => I?.Count ?? 0;
    }

    public struct Part
    {
        public string Key;
        public SKColorF Color;
        public Vector2 At;
    }

    public class Lists
    {
        public string[]? A;
        public List<Slot>? L;
        public Dictionary<string, string>? D;
    }

    /// <summary>
    /// The parameter becomes a property, which leaves no public field to write. Json.Write must
    /// then throw and name the type.
    /// </summary>
    sealed record OnlyProperties(int A);

    [Fact]
    public void RecordsAreWrittenByTheirFieldsInOrder()
    {
        var slot = new Slot { N = "ゆき & <b>", D = long.MaxValue, P = [.5f, float.NegativeInfinity], I = new() { ["b"] = 1, ["a"] = 2 } };
        var text = Json.Write(slot);
        Assert.Equal("""{"N":"ゆき & <b>","D":9223372036854775807,"P":[0.5,"-Infinity"],"I":{"b":1,"a":2},"Skins":null}""", text);
        Assert.Equal(text, Json.Write(Json.Read<Slot>(text)));
    }

    [Fact]
    public void UnknownAndMissingMembersAreToleratedButBrokenTextIsNot()
    {
        // Names match by exact case, so "n" does not fill N. D is missing and keeps the 7 of its
        // initializer, and the unknown X is skipped with all it contains.
        var slot = Json.Read<Slot>("""{"X":{"Y":[1]},"n":"other case","I":null}""")!;
        Assert.Null(slot.N);
        Assert.Equal(7, slot.D);
        Assert.Throws<JsonException>(() => Json.Read<Slot>("{\"N\":"));
    }

    [Fact]
    public void EmptyPlacesInListsAreLeftOut()
    {
        var lists = Json.Read<Lists>("""{"A":[null,"a",null],"L":[null,{"N":"b"}],"D":{"c":null,"d":"e"}}""")!;
        Assert.Equal(["a"], lists.A!);
        Assert.Equal("b", Assert.Single(lists.L!).N);
        Assert.Equal("d", Assert.Single(lists.D!).Key);
    }

    [Fact]
    public void TheEngineFormWritesWhatIsAbsentAsEmpty()
    {
        var slot = new Slot { Skins = [new Part { Color = new SKColorF(1, .5f, 0, 1), At = new Vector2(-1, 2) }] };
        var text = Json.Write(slot, JsonForm.Engine);
        Assert.Equal("""{"N":"","D":7,"P":[],"I":null,"Skins":[{"Key":"","Color":{"r":1,"g":0.5,"b":0,"a":1},"At":{"x":-1,"y":2}}]}""", text);
        var part = Json.Read<Slot>(text, JsonForm.Engine)!.Skins![0];
        Assert.Equal((new SKColorF(1, .5f, 0, 1), new Vector2(-1, 2)), (part.Color, part.At));
    }

    [Fact]
    public void ARecordThatWouldBeLostIsRefused() =>
        Assert.Contains("OnlyProperties", Assert.Throws<InvalidOperationException>(() => Json.Write(new OnlyProperties(1))).Message);
}
