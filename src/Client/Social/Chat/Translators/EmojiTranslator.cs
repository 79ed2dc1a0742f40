namespace Vantor.Chat;

/// <summary>Turns codes like "#face_3" into tags of pictures: the set, and the number in it.</summary>
public sealed partial class EmojiTranslator
{
    private readonly RegexTranslator translator = new(@"#[A-Za-z0-9]+_[0-9]+", MatchOperate);

    public static string MatchOperate(string code) => code.Split('_') is [var set, var index] ? $"<sprite=\"{set[1..]}\" index={index}>" : code;
}
