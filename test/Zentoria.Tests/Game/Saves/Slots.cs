using System.Text;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Storage;
using Zentoria.Save.Format;
using Zentoria.Save.Manager;
using Zentoria.Save.Storage;

namespace Zentoria.Tests.Game.Saves;

/// <summary>The game's content without any scene, and save slots written down as one reads them: <c>Put("old", "quests", …)</c>.</summary>
public sealed class Slots : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zentoria-slots-").FullName;

    public Slots()
    {
        App.PrepareForTest();
        App.Services.Add<IFiles>(new DeviceFiles(folder));
        ZentoriaGame.AddContent(App);
    }

    public App App { get; } = new();

    public static T Get<T>(string asset) where T : DataAsset => ContentLibrary.Current.Get<T>(asset);

    /// <param name="json">With ' in place of ".</param>
    public static void Put(string slot, string file, string json) =>
        PutText(slot, file + ".data", Convert.ToBase64String(Encoding.UTF8.GetBytes(json.Replace('\'', '"'))));

    public static void PutText(string slot, string file, string text) => SaveStorage.Current.WriteFile(slot, file, Encoding.UTF8.GetBytes(text));

    /// <summary>The same form; "" for a file that is not there.</summary>
    public static string Read(string slot, string file) =>
        JsonFileHelper.ReadJson(SaveStorage.Current.ReadFile(slot, file + ".data"), isBase64: true)!.Replace('"', '\'');

    /// <summary>Everything in the slot as text, by path.</summary>
    public static Dictionary<string, string> All(string slot) =>
        SaveStorage.Current.ReadSaveSlotContent(slot)!.Files.ToDictionary(static x => x.Path, static x => Plain(x.Bytes));

    /// <summary>As the game opens a journey.</summary>
    public static void Open(string slot)
    {
        if (SaveManager.Instance is null) SceneObject.Instantiate(Get<Template>("managers/saves"));
        SaveManager.Instance!.LoadSaveSlot(slot, createIfNotExisting: false);
    }

    public void Dispose()
    {
        App.Dispose();
        Directory.Delete(folder, true);
    }

    static string Plain(byte[] bytes) => JsonFileHelper.ReadJson(bytes, isBase64: true) ?? Encoding.UTF8.GetString(bytes);
}
