namespace Sorvik.Engine;

/// <summary>
/// The program can't start on this machine. The message is one sentence that tells the player what is missing;
/// the program shows it and ends with exit code 1.
/// </summary>
public sealed class StartFailure(string message) : Exception(message);
