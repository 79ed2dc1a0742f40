using Vantor.Chat;

namespace Vantor.Tests.Social;

public sealed class EmojiTests
{
    [Theory]
    [InlineData("#a_1 and #a_1", "<sprite=\"a\" index=1> and <sprite=\"a\" index=1>")]
    [InlineData("#a_1#a_12", "<sprite=\"a\" index=1><sprite=\"a\" index=12>")]
    [InlineData("#a_b #_1", "#a_b #_1")]
    public void Codes_become_pictures(string text, string expected)
    {
        Assert.Equal(expected, new EmojiTranslator().Translate(text));
        Assert.DoesNotContain("#a_1", new RegexTranslator(pattern: "").Translate(text), StringComparison.Ordinal); // with an empty pattern, it removes the codes
    }
}
