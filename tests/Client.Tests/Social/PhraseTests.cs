using Vantor.LocalServices;

namespace Vantor.Tests.Social;

/// <summary>Tests the languages of texts that come from the servers.</summary>
public sealed class PhraseTests
{
    [Theory]
    [InlineData(Phrase.Chinese, Phrase.TraditionalChinese, "島")]
    [InlineData(Phrase.English, Phrase.TraditionalChinese, "島")]
    [InlineData(Phrase.Chinese, Phrase.English, "岛")]
    public void Simulated_players_use_the_kind_of_Chinese_that_the_player_reads(uint speakerLanguage, uint playerLanguage, string text) =>
        Assert.Equal(text, new Phrase("Island", "岛").From(new PlayerState { Role = { Language = speakerLanguage } }, playerLanguage));
}
