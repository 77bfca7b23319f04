using System.Text.Json;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort;

/// <summary>
/// Records that features keep as texts. Where there is no text yet the record is a fresh one, and so it is where the text cannot be
/// read: that one is set aside in the preferences, so that what is written next costs nobody anything.
/// </summary>
public static class Records
{
    /// <summary>A copy of the record that a variable keeps; <see cref="Write"/> makes its changes count.</summary>
    public static T Read<T>(this DBString variable)
        where T : new() => Read<T>(variable, variable.Key);

    /// <summary>The same for a text from elsewhere.</summary>
    /// <param name="name">What the text is known by, should it have to be set aside.</param>
    public static T Read<T>(string text, string name)
        where T : new()
    {
        if (string.IsNullOrWhiteSpace(text))
            return new();
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException exception)
        {
            string aside = $"{name}.unreadable";
            // Once: many ask for it in each frame.
            if (DBManager.GetString(null, aside) != text)
            {
                DBManager.SetString(null, aside, text);
                Log.Error("Records", $"{name} begins anew; its text was set aside as {aside}. {exception.Message}");
            }
            return new();
        }
    }

    public static void Write<T>(this DBString variable, T record) => variable.SetValue(Json.Write(record));

    public static void Change<T>(this DBString variable, Action<T> change)
        where T : new()
    {
        var record = variable.Read<T>();
        change(record);
        variable.Write(record);
    }
}
