namespace Vantor.Chat;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class EmojiTranslator
{
    private readonly RegexTranslator translator = new(@"#[A-Za-z0-9]+_[0-9]+", MatchOperate);

    /// <summary>Replaces all codes in a text, such as "#face_3", with picture tags.</summary>
    public string Translate(string text) => translator.Translate(text);
}
