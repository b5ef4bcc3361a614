/*
 * A type of its own for errors that ExceptionDebuger throws on purpose.
 */
namespace Zentoria.Toolkit.Files;

public sealed class TestException(string message) : Exception(message);
