using System.Runtime.InteropServices;
using SDL;

namespace Sorvik.Engine;

/// <summary>The language that the player's system speaks.</summary>
public static unsafe class SystemLanguage
{
    /// <summary>A two-letter code such as "en", or empty when the system reports no language.</summary>
    public static string Code
    {
        get
        {
            int count;
            var preferred = SDL3.SDL_GetPreferredLocales(&count);
            if (preferred == null) return "";
            string code = count > 0 ? Marshal.PtrToStringUTF8((nint)preferred[0]->language) ?? "" : "";
            SDL3.SDL_free(preferred);
            return code;
        }
    }
}
