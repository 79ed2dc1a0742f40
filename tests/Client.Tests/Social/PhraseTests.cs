/*
 * Each case builds a Phrase from an English and a simplified Chinese text and compares the text
 * that comes out. From picks by the speaker's state and the player's language, while In takes the
 * wanted language directly.
 */
using Vantor.LocalServices;

namespace Vantor.Tests.Social;

/// <summary>Tests the languages of texts that come from the servers.</summary>
public sealed class PhraseTests
{
    /// <summary>
    /// A reader of traditional Chinese gets 島 even from an English speaker, whereas a Chinese
    /// speaker stays Chinese for an English reader, in simplified form.
    /// </summary>
    [Theory]
    [InlineData(Phrase.Chinese, Phrase.TraditionalChinese, "島")]
    [InlineData(Phrase.English, Phrase.TraditionalChinese, "島")]
    [InlineData(Phrase.Chinese, Phrase.English, "岛")]
    public void Simulated_players_use_the_kind_of_Chinese_that_the_player_reads(uint speakerLanguage, uint playerLanguage, string text) =>
        Assert.Equal(text, new Phrase("Island", "岛").From(new PlayerState { Role = { Language = speakerLanguage } }, playerLanguage));

    /// <summary>Tests the game's own list of characters and words, content/texts/Traditional.txt.</summary>
    [Theory]
    [InlineData("这周，第二周的周活跃度", "這週，第二週的週活躍度")]
    [InlineData("这周围有点困难，有点困", "這周圍有點困難，有點睏")]
    [InlineData("世界面貌，界面设置，账号信息", "世界面貌，介面設定，帳號資訊")]
    [InlineData("无法读取文件，存档文件已损坏", "無法讀取文件，進度檔案已損壞")]
    [InlineData("通过第一关后，奖励会通过邮件发放", "通過第一關後，獎勵會透過郵件發放")]
    [InlineData("选择“取消”", "選擇「取消」")]
    public void Traditional_Chinese_has_the_characters_and_words_of_Taiwan(string simplified, string traditional) =>
        Assert.Equal(traditional, new Phrase("", simplified).In(Phrase.TraditionalChinese));
}
