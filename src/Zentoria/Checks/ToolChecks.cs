using System.ComponentModel;
using System.Diagnostics;

namespace Zentoria.Checks;

/// <summary>The checks in <c>tools</c>, which are written in Python. They say themselves what they find.</summary>
static class ToolChecks
{
    static readonly string[] commands = ["tools/tables/check.py", "tools/talks/check.py", "tools/talks/check.py stale", "tools/voices/voices.py check"];

    public static bool FindNothing(string project)
    {
        // A published game comes without them.
        var present = commands.Where(x => File.Exists(Path.Combine(project, x.Split(' ')[0])));
        return present.Count(x => !Succeeds(project, x)) == 0;
    }

    static bool Succeeds(string project, string command)
    {
        foreach (var python in (string[])["python3", "python"])
        {
            try
            {
                using var check = Process.Start(new ProcessStartInfo(python, command) { WorkingDirectory = project })!;
                check.WaitForExit();
                return check.ExitCode == 0;
            }
            catch (Win32Exception) { }
        }
        Console.WriteLine($"{command} could not run. Install Python 3.");
        return false;
    }
}
