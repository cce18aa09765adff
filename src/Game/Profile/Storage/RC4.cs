namespace Sorvik.Game;

/// <summary>
/// Scrambles the stored profile to deter hand editing. Despite its name this is no cipher: each character is shifted by the first character
/// of the key. The result need not be valid Unicode.
/// </summary>
public static class RC4
{
    public static string Encrypt(string key, string data) => Move(data, key[0]);

    public static string Decrypt(string key, string data) => Move(data, -key[0]);

    private static string Move(string data, int by) => string.Create(data.Length, (data, by), static (result, work) =>
    {
        for (int i = 0; i < result.Length; i++) result[i] = (char)(work.data[i] + work.by);
    });
}
