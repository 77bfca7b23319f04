using System.Globalization;
using System.Numerics;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>How the game writes times, numbers and names, and the few curves that many features share.</summary>
public static class CustomUtilities
{
    /// <summary>As in "1D 4H", "4H 5M", "5M 6S" or "6S": what every countdown shows.</summary>
    public static string TimeFromSecondsDoubleLetter(int seconds) => TwoUnits(seconds).ToUpperInvariant();

    /// <summary>As in "1d 4h", "4h 5m" or "5m 6s". The last minute stays "1m".</summary>
    public static string TimeFromSecondsWithOutFinalCounter(int seconds) => seconds < 60 ? $"{TimeMinute.With(1)}" : TwoUnits(seconds);

    /// <summary>As in "4H".</summary>
    public static string TimeFromSecondsSingleLetter(int seconds) => $"{LargestUnit(seconds).Short}".ToUpperInvariant();

    /// <summary>As in "4h", within another text.</summary>
    public static LocalizedText TimeInLargestUnit(int seconds) => LargestUnit(seconds).Short;

    /// <summary>As in "1 Hour" or "4 Hours", in English.</summary>
    public static string TimeFromSecondsSingleFullWord(int seconds)
    {
        var (number, unit, _) = LargestUnit(seconds);
        return number == 1 ? $"1 {unit}" : $"{number} {unit}s";
    }

    public static string TimeFromSecondsNoLetter(int seconds) => $"{LargestUnit(seconds).Number}";

    /// <summary>Hours and minutes, or minutes and seconds when there are no hours. Days do not show.</summary>
    public static string TimeFromSeconds(int seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return time.ToString(time.Hours == 0 ? @"mm\:ss" : @"hh\:mm", CultureInfo.InvariantCulture);
    }

    /// <summary>As in "9999", "12.3K" or "1.25M".</summary>
    public static string ShortScore(int score) =>
        score switch
        {
            >= 1_000_000 => $"{Decimal($"{Math.Round(score / 1_000_000m, 2):0.##}")}M",
            >= 10_000 => $"{Decimal($"{Math.Round(score / 1_000m, 1):0.#}")}K",
            _ => $"{score}",
        };

    /// <summary>As in "1 250 000". No line breaks at these spaces.</summary>
    public static string FormatNumberWithSpaces(int number) => Amounts.Text(number);

    /// <summary>The name of a country in the player's language, or the code itself where it is none.</summary>
    public static string GetFullCountryNameFromCode(string countryCode) => CountryNames.Of(countryCode) ?? countryCode;

    /// <summary>The angle is in degrees, from straight up to the right. Up is the centre's z, as on the board.</summary>
    public static Vector2 GetPointOnCircle(Vector3 centre, float radius, float angle)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        return new Vector2(centre.X, centre.Z) + radius * new Vector2(sin, cos);
    }

    /// <summary>The kind of screen by its shape, for what has a place of its own on each.</summary>
    public static int GetDeviceIdByAspectRatio(Vector2 display) =>
        MathF.Round(display.Y / display.X, 2) switch
        {
            > 1.2f and < 1.5f => 0,
            > 1.5f and < 1.7f => 4,
            > 1.76f and < 1.8f => 1,
            > 2.2f and < 2.3f => 3,
            _ => 2,
        };

    /// <summary>What is left of a value after some steps, each of which leaves the same share.</summary>
    public static float GetDecayPercentage(int index, float defaultValue, float decay) =>
        defaultValue * MathF.Pow(decay, Math.Max(0, index));

    /// <summary>The sum of a shrinking value over the steps up to this one.</summary>
    public static float GetDelayVariance(int index, float defaultValue, float decay)
    {
        float sum = defaultValue;
        for (int i = 1; i <= index; i++)
            sum += GetDecayPercentage(i, defaultValue, decay);
        return sum;
    }

    /// <summary>The same sum without the first step: when the thing at this place in a line begins.</summary>
    public static float GetDecayValueForIndex(int index, float defaultValue, float decay) =>
        GetDelayVariance(index, defaultValue, decay) - defaultValue;

    static string Decimal(FormattableString number) =>
        FormattableString.Invariant(number).Replace(".", LocalizeString.Get(GenericDecimalPoint));

    static string TwoUnits(int seconds) =>
        TimeSpan.FromSeconds(seconds) switch
        {
            { Days: >= 1 } time => $"{TimeTwoUnits.With(TimeDay.With(time.Days), TimeHour.With(time.Hours))}",
            { Hours: >= 1 } time => $"{TimeTwoUnits.With(TimeHour.With(time.Hours), TimeMinute.With(time.Minutes))}",
            { Minutes: >= 1 } time => $"{TimeTwoUnits.With(TimeMinute.With(time.Minutes), TimeSecond.With(time.Seconds))}",
            var time => $"{TimeSecond.With(time.Seconds)}",
        };

    static (int Number, string Unit, LocalizedText Short) LargestUnit(int seconds) =>
        TimeSpan.FromSeconds(seconds) switch
        {
            { Days: >= 1 } time => (time.Days, "Day", TimeDay.With(time.Days)),
            { Hours: >= 1 } time => (time.Hours, "Hour", TimeHour.With(time.Hours)),
            { Minutes: >= 1 } time => (time.Minutes, "Minute", TimeMinute.With(time.Minutes)),
            var time => (time.Seconds, "Second", TimeSecond.With(time.Seconds)),
        };
}
