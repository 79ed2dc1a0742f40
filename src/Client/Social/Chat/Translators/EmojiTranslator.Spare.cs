namespace Vantor.Chat;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class EmojiTranslator
{
    public string Translate(string text) => translator.Translate(text);
}
