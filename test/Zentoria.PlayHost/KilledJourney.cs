namespace Zentoria.PlayHost;

/// <summary>
/// Whoever comes after a kill has to find every file as it was last written, or all files of the write that was under way; and the
/// journey they load has everything that was played.
/// </summary>
sealed class KilledJourney(string folder)
{
    Dictionary<string, string> files = [];
    Dictionary<string, string>? underWay;
    int[] progress = [];
    bool isFinished;

    public int Ends { get; private set; }
    public int CutOff { get; private set; }
    public int Finished { get; private set; }

    public void Hear(string what, string told)
    {
        switch (what)
        {
            case "found":
                CheckFiles(FilesOf(told));
                break;
            case "writing":
                underWay = FilesOf(told);
                break;
            case "written":
                files = With(files, underWay!);
                underWay = null;
                break;
            case "loaded" or "played":
                var now = Array.ConvertAll(told.Split(' '), int.Parse);
                if (progress.Zip(now).Any(static x => x.First > x.Second)) throw Lost($"some of its progress: {string.Join(' ', progress)} is now {told}");
                progress = now;
                break;
            case "finished":
                isFinished = true;
                break;
        }
    }

    /// <summary>The process is gone.</summary>
    public void End()
    {
        if (!isFinished)
        {
            Ends++;
            if (underWay is not null) CutOff++;
            return;
        }
        Finished++;
        Directory.Delete(folder, recursive: true);
        (files, underWay, progress, isFinished) = ([], null, [], false);
    }

    void CheckFiles(Dictionary<string, string> found)
    {
        if (!IsSame(found, files) && (underWay is null || !IsSame(found, files = With(files, underWay))))
            throw Lost($"these files: {string.Join(", ", found.Except(files).Concat(files.Except(found)).Select(static x => x.Key).Distinct())}");
        underWay = null;
    }

    InvalidOperationException Lost(string what) => new($"After {Ends} kills the journey in {folder} has lost {what}.");

    static Dictionary<string, string> FilesOf(string list) =>
        list.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static x => x.Split('=')).ToDictionary(static x => x[0], static x => x[1]);

    static Dictionary<string, string> With(Dictionary<string, string> files, Dictionary<string, string> changes) =>
        changes.Concat(files.Where(x => !changes.ContainsKey(x.Key))).ToDictionary();

    static bool IsSame(Dictionary<string, string> some, Dictionary<string, string> others) => some.Count == others.Count && !some.Except(others).Any();
}
