using Vantor.Data.Language;

namespace Vantor.Tables.Tests;

/// <summary>Tests how texts in simplified Chinese are converted to traditional Chinese.</summary>
public sealed class TraditionalChineseTests
{
    [Theory]
    [InlineData("发现 {0} 根头发", "發現 {0} 根頭髮")] // two words with the same simplified character
    [InlineData("里面", "裡面")]
    [InlineData("繁體中文 OK", "繁體中文 OK")]
    public void Characters_are_converted_depending_on_their_word(string text, string expected)
    {
        // The list has each simplified character or word directly followed by its traditional form.
        Assert.Equal(expected, new TraditionalChinese("# characters\n发發 头頭 现現 里裡\n\n头发頭髮\n").Convert(text));
    }
}
