using Vantor.UI;

namespace Vantor.Tests.UI;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class TextTests
{
    [Fact]
    public void Second_font_with_the_same_name_is_ignored()
    {
        using var stage = new Stage();
        var fonts = FontMgr.GetInstance();
        var (first, second) = (new TextAsset([]), new TextAsset([]));
        fonts.AddFont("bold", first);
        fonts.AddFont("bold", second);
        Assert.Same(first, fonts.GetFont("bold"));
        Assert.Equal("Arial.ttf", fonts.GetFont("thin").Name);
    }
}
