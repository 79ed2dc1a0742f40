namespace Vantor.Data.Language;

/// <summary>Imported everywhere: <c>Text(7001)</c> is a text in the player's language.</summary>
public static class GameTexts
{
    public static string Text(int id) => GameStringMgr.GetInstance().GetGameString(id);

    /// <param name="values">Fill the text's placeholders in their order.</param>
    public static string Text(int id, params string[] values) => GameStringMgr.GetInstance().GetGameString(id, values);

    /// <summary>Between a name and its value.</summary>
    public static string Colon => Text(678027);

    /// <summary>Nothing for 0.</summary>
    public static string TextIfAny(int id, params string[] values) => id == 0 ? "" : Text(id, values);

    /// <summary>A race's name; "All" for 0.</summary>
    public static string GetRaceText(int race) => Text(20100 + race);
}
