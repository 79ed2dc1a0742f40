using Vantor.Battle.Behaviours;

namespace Vantor.Tests.Battle;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class NodeParameterTests
{
    [Theory]
    [InlineData("255|0|0|255", true, 0.9996f)] // almost 1, because each part is multiplied by the rounded number 0.00392
    [InlineData("255|0|0", false, 0)]
    public void Colours_have_four_parts(string text, bool isRead, float red)
    {
        Assert.Equal(isRead, InternalProcessSys.String2Color(text, out var color));
        Assert.Equal((red, 0, red), (color.R, color.G, color.A));
    }
}
