using Vantor.Tests.UI;
using Vantor.UI.Compents;

namespace Vantor.Tests.Common;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class WidgetTests
{
    [Theory]
    [InlineData(400, 100, 200, 50)]
    [InlineData(40, 20, 60, 30)]
    [InlineData(100, 30, 100, 30)]
    public void Picture_is_scaled_to_the_allowed_width(int width, int height, float shownWidth, float shownHeight)
    {
        using var stage = new Stage();
        var image = new SceneObject("picture", new RectTransform()).AddComponent<Image>();
        image.Sprite = new Texture(width, height).ToSprite();
        Assert.Equal(new Vector2(shownWidth, shownHeight), ScrollItemBase_AdaptiveHeight.GetImageSize(image, maxWidth: 200, minWidth: 60));
        Assert.Equal(new Vector2(shownWidth, shownHeight), image.RectTransform.SizeDelta);
    }
}
