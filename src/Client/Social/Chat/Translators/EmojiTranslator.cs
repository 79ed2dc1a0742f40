namespace Vantor.Chat;

/// <summary>Converts codes such as "#face_3" into picture tags. Here, "face" is a set of emoji, and 3 the index in this set.</summary>
public sealed partial class EmojiTranslator
{
    /// <summary>Returns the picture tag for a code. Other texts are returned unchanged.</summary>
    public static string MatchOperate(string code) => code.Split('_') is [var set, var index] ? $"<sprite=\"{set[1..]}\" index={index}>" : code;
}
