using static Vantor.MathUtil;

namespace Vantor.Tests.Spare;

/// <summary>Tests spare code for easing: curves that lead from one value to another.</summary>
public sealed class CurveTests
{
    [Fact]
    public void Curves_lead_from_start_to_end()
    {
        for (var type = EaseType.min + 1; type < EaseType.max; type++)
        {
            // Exponential curves miss their start or end by up to a thousandth of the distance, which is 10 here.
            var tolerance = type is EaseType.easeInExpo or EaseType.easeOutExpo or EaseType.easeInOutExpo ? 0.011f : 0.0001f;
            Assert.Equal(10, Curve(type, 10, 20, 0), tolerance);
            Assert.Equal(20, Curve(type, 10, 20, 1), tolerance);
        }
    }

    [Theory]
    [InlineData(EaseType.easeInQuad, 0.5f, 0.25f)]
    [InlineData(EaseType.easeInQuad, 1.5f, 2.25f)] // the curve continues after time 1
    [InlineData(EaseType.linear, 1.5f, 1)] // the curve stops at time 1
    [InlineData(EaseType.easeOutCubic, 0.5f, 0.875f)]
    [InlineData(EaseType.easeInOutQuint, 0.25f, 0.015625f)]
    [InlineData(EaseType.easeOutBounce, 0.9f, 0.98813f)]
    [InlineData(EaseType.easeInBack, 0.5f, -0.0876975f)]
    [InlineData(EaseType.easeInExpo, 0, 0.0009765625f)]
    [InlineData(EaseType.easeInOutElastic, 0.25f, -0.0078125f)]
    [InlineData(EaseType.easeOutElastic, -0.15f, 3.828427f)]
    [InlineData(EaseType.spring, 0.5f, 1.051f)]
    public void Curves_have_their_shape(EaseType type, float time, float expected) => Assert.Equal(expected, Curve(type, 0, 1, time), 0.0005f);

    [Fact]
    public void Curves_can_be_called_by_their_names()
    {
        for (var type = EaseType.min + 1; type < EaseType.max; type++)
        {
            Assert.Equal(Curve(type, 2, 7, 0.3f), typeof(MathUtil).GetMethod(type.ToString())!.Invoke(null, [2f, 7f, 0.3f]));
        }
    }
}
