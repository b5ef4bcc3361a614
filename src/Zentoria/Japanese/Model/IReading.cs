namespace Zentoria.Japanese.Model;

public interface IReading
{
    string Reading { get; }

    /// <summary>Another reading that is right as well, or "".</summary>
    string SecondaryReading { get; }

    bool HasAnotherPossibleReading => !string.IsNullOrEmpty(SecondaryReading);

    string[] GetReadings() => HasAnotherPossibleReading ? [Reading, SecondaryReading] : [Reading];
}

public interface IExceptionInKanaPronunciation
{
    /// <summary>は is said "wa" here.</summary>
    bool IsHaException();

    /// <summary>へ is said "e" here.</summary>
    bool IsHeException();
}
