using System.Collections;
using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using SkiaSharp;

namespace Zentoria.Engine.Storage;

public enum JsonForm
{
    /// <summary>What is absent is written as null.</summary>
    General,
    /// <summary>An absent text is written as "" and an absent list as [], at any depth.</summary>
    Engine
}

/// <summary>
/// Records as compact JSON: their public fields in the order and spelling of the code. Reading leaves out what the record lacks,
/// also empty places in its lists, and keeps the record's own value for what the text lacks.
/// </summary>
public static class Json
{
    static readonly JsonSerializerOptions general = Options(KeepFields, CloseGaps);
    static readonly JsonSerializerOptions engine = Options(KeepFields, CloseGaps, FillAbsent);

    public static string Write<T>(T value, JsonForm form = JsonForm.General) => JsonSerializer.Serialize(value, Of(form));

    /// <exception cref="JsonException">The text is no JSON, or does not fit the type.</exception>
    public static T? Read<T>(string text, JsonForm form = JsonForm.General) => JsonSerializer.Deserialize<T>(text, Of(form));

    static JsonSerializerOptions Of(JsonForm form) => form == JsonForm.Engine ? engine : general;

    static JsonSerializerOptions Options(params ReadOnlySpan<Action<JsonTypeInfo>> rules)
    {
        var types = new DefaultJsonTypeInfoResolver();
        foreach (var rule in rules) types.Modifiers.Add(rule);
        var options = new JsonSerializerOptions
        {
            IncludeFields = true,
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
            TypeInfoResolver = types,
            Converters = { new ColorConverter(), new VectorConverter() }
        };
        options.MakeReadOnly();
        return options;
    }

    static void KeepFields(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        var properties = type.Properties.Where(member => member.AttributeProvider is System.Reflection.PropertyInfo).ToList();
        if (properties.Count > 0 && properties.Count == type.Properties.Count)
            throw new InvalidOperationException($"{type.Type.Name} would be written as {{}}: it has properties only. Make what is to be kept public fields.");
        foreach (var property in properties) type.Properties.Remove(property);
    }

    /// <summary>Nobody has to expect nothing in the middle of a list.</summary>
    static void CloseGaps(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
            if (member.Set is { } set && typeof(ICollection).IsAssignableFrom(member.PropertyType))
                member.Set = (record, value) => set(record, WithoutGaps(value));
    }

    static object? WithoutGaps(object? value)
    {
        switch (value)
        {
            case object?[] list when list.Contains(null):
                object[] present = [.. list.OfType<object>()];
                var closed = Array.CreateInstance(list.GetType().GetElementType()!, present.Length);
                present.CopyTo(closed, 0);
                return closed;
            case IList { IsFixedSize: false } list:
                for (var i = list.Count - 1; i >= 0; i--)
                    if (list[i] is null) list.RemoveAt(i);
                return list;
            case IDictionary entries:
                foreach (var key in entries.Keys.Cast<object>().Where(x => entries[x] is null).ToArray()) entries.Remove(key);
                return entries;
            default:
                return value;
        }
    }

    static void FillAbsent(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
        {
            if (member.Get is not { } get || EmptyOf(member.PropertyType) is not { } empty) continue;
            member.Get = record => get(record) ?? empty;
        }
    }

    static object? EmptyOf(Type type)
    {
        if (type == typeof(string)) return "";
        if (type.IsArray) return Array.CreateInstance(type.GetElementType()!, 0);
        return type is { IsGenericType: true } && typeof(IList).IsAssignableFrom(type) ? Activator.CreateInstance(type) : null;
    }

    sealed class ColorConverter : JsonConverter<SKColorF>
    {
        public override SKColorF Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var (r, g, b, a) = (0f, 0f, 0f, 0f);
            foreach (var (name, value) in Numbers.Read(ref reader))
                _ = name switch { "r" => r = value, "g" => g = value, "b" => b = value, "a" => a = value, _ => 0 };
            return new SKColorF(r, g, b, a);
        }

        public override void Write(Utf8JsonWriter writer, SKColorF value, JsonSerializerOptions options) =>
            Numbers.Write(writer, ("r", value.Red), ("g", value.Green), ("b", value.Blue), ("a", value.Alpha));
    }

    sealed class VectorConverter : JsonConverter<Vector2>
    {
        public override Vector2 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var vector = Vector2.Zero;
            foreach (var (name, value) in Numbers.Read(ref reader))
                _ = name switch { "x" => vector.X = value, "y" => vector.Y = value, _ => 0 };
            return vector;
        }

        public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options) =>
            Numbers.Write(writer, ("x", value.X), ("y", value.Y));
    }

    /// <summary>An object whose members are all numbers.</summary>
    static class Numbers
    {
        static readonly JsonSerializerOptions options = new() { NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals };

        public static Dictionary<string, float> Read(ref Utf8JsonReader reader) =>
            JsonSerializer.Deserialize<Dictionary<string, float>>(ref reader, options)!;

        public static void Write(Utf8JsonWriter writer, params ReadOnlySpan<(string Name, float Value)> members)
        {
            writer.WriteStartObject();
            foreach (var (name, value) in members)
            {
                writer.WritePropertyName(name);
                JsonSerializer.Serialize(writer, value, options);
            }
            writer.WriteEndObject();
        }
    }
}
