using System.Text;
using System.Text.Json;
using Zentoria.Engine.Storage;

namespace Zentoria.Save.Format;

/// <summary>Records as the bytes of a save file: a UTF-8 mark, then JSON or the Base64 of it.</summary>
public static class JsonFileHelper
{
    static readonly Encoding utf8WithMark = new UTF8Encoding(encoderShouldEmitUTF8Identifier: true);

    public static string Serialize<T>(T data, bool useEngineSerialization = false) => Json.Write(data, FormOf(useEngineSerialization));

    /// <exception cref="JsonException">The text is no JSON, or does not fit the record.</exception>
    public static T? Deserialize<T>(string json, bool useEngineSerialization = false) => Json.Read<T>(json, FormOf(useEngineSerialization));

    public static byte[] ToJsonFileBytes<T>(T data, bool isBase64, bool useEngineSerialization = false) =>
        [.. utf8WithMark.Preamble, .. Encoding.UTF8.GetBytes(EncodeContent(data, isBase64, useEngineSerialization))];

    /// <summary>Nothing for a file that is missing, empty or not the Base64 it should be.</summary>
    /// <exception cref="JsonException">The text is no JSON, or does not fit the record.</exception>
    public static T? Load<T>(byte[]? fileBytes, bool isBase64, bool useEngineSerialization = false) =>
        ReadJson(fileBytes, isBase64) is { Length: > 0 } json ? Deserialize<T>(json, useEngineSerialization) : default;

    public static bool CanLoad<T>(byte[] fileBytes, bool isBase64, bool useEngineSerialization = false) where T : class
    {
        try
        {
            return Load<T>(fileBytes, isBase64, useEngineSerialization) is not null;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    public static void WarmUp<T>(T record, bool isBase64, bool useEngineSerialization = false) =>
        Load<T>(ToJsonFileBytes(record, isBase64, useEngineSerialization), isBase64, useEngineSerialization);

    /// <summary>"" for a missing file, nothing for one that is not the Base64 it should be.</summary>
    public static string? ReadJson(byte[]? fileBytes, bool isBase64)
    {
        if (fileBytes is null) return "";
        using var reader = new StreamReader(new MemoryStream(fileBytes), Encoding.UTF8, detectEncodingFromByteOrderMarks: true);
        return DecodeContent(reader.ReadToEnd(), isBase64);
    }

    public static string EncodeContent<T>(T data, bool isBase64, bool useEngineSerialization = false)
    {
        var json = Serialize(data, useEngineSerialization);
        return isBase64 ? Convert.ToBase64String(Encoding.UTF8.GetBytes(json)) : json;
    }

    public static string? DecodeContent(string fileContent, bool isBase64)
    {
        if (!isBase64) return fileContent;
        var bytes = new byte[fileContent.Length];
        return Convert.TryFromBase64String(fileContent, bytes, out var count) ? Encoding.UTF8.GetString(bytes, 0, count) : null;
    }

    static JsonForm FormOf(bool useEngineSerialization) => useEngineSerialization ? JsonForm.Engine : JsonForm.General;
}
