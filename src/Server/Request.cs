using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Sorvik.Server;

/// <summary>The fields of a posted form. Clients are not trusted: a missing or malformed number reads as the default.</summary>
internal sealed class Request
{
    private readonly Dictionary<string, string> fields = [];

    private Request() { }

    public static Request Read(byte[] form)
    {
        var request = new Request();
        foreach (string field in Encoding.UTF8.GetString(form).Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = field.Split('=', 2);
            request.fields[WebUtility.UrlDecode(parts[0])] = parts.Length == 2 ? WebUtility.UrlDecode(parts[1]) : "";
        }
        return request;
    }

    public IReadOnlyDictionary<string, string> Fields => fields;

    public string? Text(string name) => fields.GetValueOrDefault(name);

    public int Int(string name, int otherwise = 0) =>
        int.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : otherwise;

    /// <summary>Reads integers joined by ';'.</summary>
    public IEnumerable<int> Ints(string name) =>
        (Text(name) ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(TableText.Int);

    public float Float(string name) =>
        float.TryParse(Text(name), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : 0;

    /// <summary>Whether the request carries the right tag: its length, text and digest.</summary>
    public bool HasTag(string tag) =>
        Int("p1") == tag.Length && Text("p2") == tag && Text("p3") == Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(tag)));
}
