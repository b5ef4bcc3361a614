using System.Text.RegularExpressions;
using SkiaSharp;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.RichText;

/// <summary>Puts a speaker behind <c>&lt;audio=w:K00005&gt;…&lt;/audio&gt;</c>; a tap on either plays it.</summary>
public sealed partial class AudioInTextFormatter : TextFormatter
{
    public const string Pattern = @"<audio=(.*?)>(.*?)<\/audio>";

    static readonly SKColor color = new(0xFF2F4B7C);

    /// <summary>
    /// The link with its speaker. The space between them is a fixed one, so that no line begins with a speaker that belongs to
    /// the word before it.
    /// </summary>
    static readonly string Replacement = $"$2\u00A0{SpriteUtils.GetSprite("Speaker", color)}".Link("audio:$1");

    public override string ProcessString(string originalString) => Audio().Replace(originalString, Replacement);

    /// <summary>For texts that cannot be touched.</summary>
    public static string? RemoveSpeakers(string? text) => text is null ? null : Speaker().Replace(text, "$1");

    [GeneratedRegex(Pattern)]
    private static partial Regex Audio();

    [GeneratedRegex(@"<link=audio:[^>]*> ?(.*?)\u00A0<sprite[^>]*></link>")]
    private static partial Regex Speaker();
}
