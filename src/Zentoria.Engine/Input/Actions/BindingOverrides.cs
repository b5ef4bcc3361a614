using System.Text.Encodings.Web;
using System.Text.Json;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Input.Actions;

/// <summary>The player's own bindings as JSON.</summary>
public static class BindingOverrides
{
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web) { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Empty when nothing is overridden.</summary>
    public static string SaveOverrides(this InputActionsAsset asset)
    {
        var changed = new List<Entry>();
        foreach (var action in asset.Actions)
        foreach (var binding in action.Bindings)
            if (binding.HasOverrides)
                changed.Add(new Entry(action.Path, binding.Id, binding.EffectivePath, binding.OverrideInteractions ?? "", binding.OverrideProcessors ?? ""));
        return changed.Count == 0 ? "" : JsonSerializer.Serialize(new Document(changed), options);
    }

    /// <summary>Replaces all overrides; an empty text changes nothing.</summary>
    public static void LoadOverrides(this InputActionsAsset asset, string json)
    {
        if (json == "") return;
        var entries = Read(asset, json);
        asset.RemoveOverrides();
        foreach (var entry in entries) Apply(asset, entry);
    }

    static List<Entry> Read(InputActionsAsset asset, string json)
    {
        try
        {
            return JsonSerializer.Deserialize<Document>(json, options)?.Bindings ?? [];
        }
        catch (JsonException e)
        {
            throw new FormatException($"The stored bindings of '{asset.Name}' cannot be read: {e.Message} Reset them to go back to the game's own.", e);
        }
    }

    static void Apply(InputActionsAsset asset, Entry entry)
    {
        var action = asset.FindAction(entry.Action);
        for (var i = 0; i < (action?.Bindings.Count ?? 0); i++)
        {
            if (action!.Bindings[i].Id != entry.Id) continue;
            action.Replace(i, action.Bindings[i] with
            {
                OverridePath = entry.Path,
                OverrideInteractions = entry.Interactions == "" ? null : entry.Interactions,
                OverrideProcessors = entry.Processors == "" ? null : entry.Processors,
            });
            return;
        }
        Log.Warning($"A stored binding of '{entry.Action}' is left out: the game has no such binding any more.");
    }

    sealed record Document(List<Entry> Bindings);

    sealed record Entry(string Action, string Id, string? Path, string? Interactions, string? Processors);
}
