using System.Diagnostics;

namespace Zentoria.PlayHost;

/// <summary>Kills the process in which several <see cref="HastyPlayer"/>s play, again and again at random moments.</summary>
sealed class Killer(string folder, int players)
{
    const int longestLife = 150;

    readonly KilledJourney[] journeys = [.. Enumerable.Range(0, players).Select(x => new KilledJourney($"{folder}/{x}"))];

    public void Run(int kills, Action<string> report)
    {
        var time = Stopwatch.StartNew();
        for (var killed = 1; killed <= kills; killed++)
        {
            PlayAndKill();
            if (killed % 50 == 0 || killed == kills)
                report($"{killed} processes killed in {time.Elapsed:h\\:mm\\:ss}. {journeys.Sum(static x => x.Ends)} times that was the end of somebody who played, {journeys.Sum(static x => x.CutOff)} times in the middle of a write; {journeys.Sum(static x => x.Finished)} journeys came to their end. Nothing was lost.");
        }
    }

    void PlayAndKill()
    {
        var start = new ProcessStartInfo("dotnet") { RedirectStandardOutput = true,
            ArgumentList = { typeof(Killer).Assembly.Location, "hurry", folder, $"{players}" } };
        using var process = Process.Start(start)!;
        var playing = new HashSet<int>();
        while (process.StandardOutput.ReadLine() is { } line)
        {
            if (line.Split(' ', 3) is not [var number, var what, .. var rest] || !int.TryParse(number, out var player)) continue;
            journeys[player].Hear(what, rest.FirstOrDefault() ?? "");
            // Somebody may have nothing left to play.
            if (what is "played" or "finished" && playing.Add(player) && playing.Count == players)
                Task.Delay(Random.Shared.Next(longestLife)).ContinueWith(_ => process.Kill());
        }
        process.WaitForExit();
        if (playing.Count < players) throw new InvalidOperationException($"The game ended by itself before everybody played in {folder}.");
        foreach (var journey in journeys) journey.End();
    }
}
