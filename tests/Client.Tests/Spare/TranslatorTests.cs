/*
 * Covers two separate helpers: GoogleTranslator, which asks a web service and reads its answer,
 * and MsgFactory, which puts formatting tags into a text or takes them out. Reading, language
 * names and encoding are checked as plain function calls. One test makes a whole request to a
 * local listener, which holds back its answer to show that the game isn't blocked meanwhile.
 */
using Vantor.Chat;

namespace Vantor.Tests.Spare;

/// <summary>Tests spare code that translates texts with a web service, and code that adds formatting tags to texts.</summary>
public sealed class TranslatorTests
{
    /// <summary>
    /// The first string of each inner array is the translation, and the second is the source text.
    /// Spaces before punctuation are dropped, so "Wie geht es ?" becomes "Wie geht es?". The gaps
    /// in ",,," aren't valid in strict JSON, but must be accepted. An answer that can't be read
    /// gives an empty text.
    /// </summary>
    [Theory]
    [InlineData("""[[["Guten Tag .","Good day.",,,1],["Wie geht es ?","How are you?",,,1]],,"en"]""", "Guten Tag.  Wie geht es?")] // two spaces separate sentences
    [InlineData("""[[["Hallo","Hello"]],null,"en"]""", "Hallo")]
    [InlineData("""[" Guten Tag ! ",""]""", "Guten Tag!")]
    [InlineData("sorry", "")]
    public void Translation_is_read_from_the_answer(string answer, string expected) => Assert.Equal(expected, GoogleTranslator.Read(answer, "en"));

    [Fact]
    public async Task Text_is_translated_while_the_game_goes_on()
    {
        using var service = FreePort.Listen(out var address);
        using var game = TestGame.Playing();
        var request = service.GetContextAsync();
        var translator = new GoogleTranslator(address.TrimEnd('/'));
        var translation = translator.TranslateAsync("Hello", "English", "German");
        // The request has arrived but isn't answered yet, so the translation must still be pending
        // here.
        TestWait.Until(() => request.IsCompleted);
        Assert.False(translation.IsCompleted);
        (await request).Response.Close("""[[["Hallo","Hello"]],null,"en"]"""u8.ToArray(), false);
        game.Until(() => translation.IsCompleted);
        Assert.Equal(("Hallo", null), (await translation, translator.Error));
    }

    [Fact]
    public void Languages_have_names_and_identifiers()
    {
        Assert.Equal(64, GoogleTranslator.Languages.Count());
        // An unknown language gives an empty identifier, not an exception.
        Assert.Equal(("de", "cy", "yi", "auto", ""), (IdentifierOf("German"), IdentifierOf("Welsh"), IdentifierOf("Yiddish"), IdentifierOf("Auto"), IdentifierOf("Klingon")));

        static string IdentifierOf(string language) => GoogleTranslator.LanguageEnumToIdentifier(language);
    }

    /// <summary>
    /// In UTF-8, é consists of the two bytes C3 and A9. Each is escaped by itself, in lower case.
    /// </summary>
    [Fact]
    public void Text_is_encoded_for_the_web_address() => Assert.Equal("%c3%a9", GoogleTranslator.UrlEncode("é"));

    [Fact]
    public void Style_tags_can_be_added_and_removed()
    {
        var bold = MsgFactory.ProcessBold("one two", MsgFactory.ProcessType.ADD, startIndex: 4, length: 3);
        Assert.Equal("one <b>two</b>", bold);
        // In "one <b>two</b>" the opening tag takes up characters 4 to 6, so character 7 is the t
        // of "two".
        Assert.Equal("one two", MsgFactory.ProcessBold(bold!, MsgFactory.ProcessType.REMOVE, startIndex: 7)); // removes the tags around character 7
        // The colour is passed without the #, which the method adds. Removal works without knowing
        // the colour.
        Assert.Equal("<color=#F00>one</color>", MsgFactory.ProcessColor("one", MsgFactory.ProcessType.ADD, "F00"));
        Assert.Equal("one", MsgFactory.ProcessColor("<color=#F00>one</color>", MsgFactory.ProcessType.REMOVE, ""));
        Assert.Null(MsgFactory.ProcessLink("one", MsgFactory.ProcessType.ADD, "")); // a link needs an id

        (string Tag, Func<string, MsgFactory.ProcessType, int, int, string?> Process)[] styles =
        [
            ("u", MsgFactory.ProcessUnderline), ("i", MsgFactory.ProcessItalics), ("s", MsgFactory.ProcessStrikethrough),
            ("sup", MsgFactory.ProcessSuperscript), ("sub", MsgFactory.ProcessSubscript),
        ];
        const int wholeText = -1;
        foreach (var (tag, process) in styles)
        {
            // Start 0 and length 1 enclose only the a, so the rest of the text must stay outside
            // the tags.
            var styled = process("abcdef", MsgFactory.ProcessType.ADD, 0, 1);
            Assert.Equal($"<{tag}>a</{tag}>bcdef", styled);
            Assert.Equal("abcdef", process(styled!, MsgFactory.ProcessType.REMOVE, wholeText, 0));
        }
    }
}
