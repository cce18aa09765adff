using System.Runtime.InteropServices;
using SDL;

namespace Sorvik.Engine;

/// <summary>The language that the player's system speaks, and how it writes dates.</summary>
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

    /// <summary>The short form of a date, as <see cref="DateTime.ToString(string)"/> takes it.</summary>
    public static string DateFormat
    {
        get
        {
            // Left as it is when the system reports no format.
            var order = SDL_DateFormat.SDL_DATE_FORMAT_YYYYMMDD;
            SDL3.SDL_GetDateTimeLocalePreferences(&order, null);
            return order switch
            {
                SDL_DateFormat.SDL_DATE_FORMAT_MMDDYYYY => "MM/dd/yyyy",
                SDL_DateFormat.SDL_DATE_FORMAT_DDMMYYYY => Code is "de" or "ru" ? "dd.MM.yyyy" : "dd/MM/yyyy",
                _ => "yyyy-MM-dd",
            };
        }
    }
}
