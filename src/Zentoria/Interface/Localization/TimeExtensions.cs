using System.Globalization;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Localization;

public static class TimeExtensions
{
    public static string ToLocalizedString(this TimeSpan timeSpan, Language language) => timeSpan.ToTimeString(language.CultureName);

    public static string ToLocalizedString(this DateTime dateTime, Language language, string format) =>
        dateTime.ToString(format, CultureInfo.GetCultureInfo(language.CultureName));
}
