using Vantor.Chat;

namespace Vantor.Tests.Social;

/// <summary>Tests codes of emoji such as "#a_1": picture 1 of the set "a". Chat messages have other codes, such as "[0_4]".</summary>
public sealed class EmojiTests
{
    [Theory]
    [InlineData("#a_1 and #a_1", "<sprite=\"a\" index=1> and <sprite=\"a\" index=1>")]
    [InlineData("#a_1#a_12", "<sprite=\"a\" index=1><sprite=\"a\" index=12>")]
    [InlineData("#a_b #_1", "#a_b #_1")]
    public void Codes_become_pictures(string text, string expected) => Assert.Equal(expected, new EmojiTranslator().Translate(text));

    [Fact]
    public void Translator_without_a_pattern_removes_codes() => Assert.Equal(" and ", new RegexTranslator(pattern: "").Translate("#a_1 and #a_12"));
}
