namespace Vantor.Data.Language;

/// <summary>Short forms for texts in the player's language, imported everywhere: <c>Text(7001)</c>.</summary>
public static class GameTexts
{
    private const int _allRacesText = 20100; // "All". The next numbers are the names of the races

    /// <summary>Returns the text with this number in the player's language.</summary>
    public static string Text(int id) => GameStringMgr.GetInstance().GetGameString(id);

    /// <param name="values">The values for the text's placeholders, in their order.</param>
    public static string Text(int id, params string[] values) => GameStringMgr.GetInstance().GetGameString(id, values);

    /// <summary>The separator between a name and its value.</summary>
    public static string Colon => Text(678027);

    /// <summary>Returns a text, or an empty text for 0.</summary>
    public static string TextIfAny(int id, params string[] values) => id == 0 ? "" : Text(id, values);

    /// <summary>Returns the name of a race, or "All" for 0.</summary>
    public static string GetRaceText(int race) => Text(_allRacesText + race);
}
