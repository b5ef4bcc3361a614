namespace Zentoria.Dictionary.Curriculum;

/// <summary>Anything a question of a test can be about.</summary>
public interface ITestTopic;
