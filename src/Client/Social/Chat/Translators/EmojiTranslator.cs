namespace Vantor.Chat;

/// <summary>Converts codes such as "#face_3" into picture tags. A code consists of a set and the index in the set.</summary>
public sealed partial class EmojiTranslator
{
    private readonly RegexTranslator translator = new(@"#[A-Za-z0-9]+_[0-9]+", MatchOperate);

    public static string MatchOperate(string code) => code.Split('_') is [var set, var index] ? $"<sprite=\"{set[1..]}\" index={index}>" : code;
}
