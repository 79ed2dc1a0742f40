namespace Vantor.Tests.Spare;

/// <summary>Tests spare code for smooth noise, from which hills, ridges and basins can be made.</summary>
public sealed class NoiseTests
{
    // The point at which most tests read the noise.
    private const double _x = 3.7;
    private const double _y = -1.2;

    private readonly SimplexNoise _noise = new(42);

    // The noise at this point in two octaves.
    private readonly double _coarse;
    private readonly double _fine;

    public NoiseTests() => (_coarse, _fine) = (_noise.Noise(_x, _y), _noise.Noise(2 * _x, 2 * _y));

    [Fact]
    public void Noise_is_smooth_repeatable_and_zero_at_the_origin()
    {
        var noise = new SimplexNoise(42);
        var (sameSeed, otherSeed) = (new SimplexNoise(42), new SimplexNoise(43));
        Assert.Equal((0, 0, 0), (noise.Noise(0, 0), noise.Noise(0, 0, 0), noise.Noise(0, 0, 0, 0)));

        var (largestValue, largestStep, difference) = (0.0, 0.0, 0.0);
        for (var i = 0; i < 5000; i++)
        {
            var (x, y, z, w) = (i * 0.173, i * -0.091, i * 0.057, i * 0.219);
            double[] here = [noise.Noise(x), noise.Noise(x, y), noise.Noise(x, y, z), noise.Noise(x, y, z, w)];
            double[] beside = [noise.Noise(x + 0.001), noise.Noise(x + 0.001, y), noise.Noise(x + 0.001, y, z), noise.Noise(x + 0.001, y, z, w)];
            Assert.Equal(here[3], sameSeed.Noise(x, y, z, w));
            difference += Math.Abs(here[1] - otherSeed.Noise(x, y));
            largestValue = Math.Max(largestValue, here.Max(Math.Abs));
            largestStep = Math.Max(largestStep, here.Zip(beside, (a, b) => Math.Abs(a - b)).Max());
        }
        Assert.InRange(largestValue, 0.8, 1.1);
        Assert.InRange(largestStep, 0.001, 0.02);
        Assert.True(difference > 500); // on average, more than 0.1 at each point
    }

    /// <summary>The first octave is multiplied by 0.5. With a deltaAmp of 0.3, the second one is multiplied by 0.5 * 0.3 = 0.15.</summary>
    [Fact]
    public void Octaves_are_added_up()
    {
        Assert.Equal((0.5 * _coarse) + (0.15 * _fine), _noise.Noise2DFBM(_x, _y, nOctaves: 2, deltaAmp: 0.3, deltaWLen: 2), 9);
        Assert.Equal((0.5 * _noise.Noise(_x, _y, 1)) + (0.15 * _noise.Noise(2 * _x, 2 * _y, 2)), _noise.Noise3DFBM(_x, _y, z: 1, nOctaves: 2, deltaAmp: 0.3, deltaWLen: 2), 9);
    }

    /// <summary>To distort hills and ridges, their height is read at a shifted point.</summary>
    [Fact]
    public void Hills_and_ridges_are_shifted_by_their_own_height()
    {
        Assert.Equal(Distort(Hill), _noise.HillFbm(_x, _y, nOctaves: 1, deltaAmp: 0.3, deltaWLen: 2), 9);
        Assert.Equal(Distort(Ridge), _noise.WarpedFbm(_x, _y, nOctaves: 1, deltaAmp: 0.3, deltaWLen: 2), 9);

        double Hill(double x, double y) => 0.7 * _noise.Noise(x, y); // the first octave is multiplied by 1 - deltaAmp
        double Ridge(double x, double y) => 0.7 * (1 - Math.Abs(_noise.Noise(x, y)));
        // The 10.5 only makes the shift along y differ from the one along x.
        static double Distort(Func<double, double, double> height) => height(_x + (0.3 * height(_x, _y)), _y + (0.3 * height(_x + 10.5, _y)));
    }

    /// <summary>An octave's height is (noise + offset) * strength. The second octave is also divided by 2, and is weaker in low places.</summary>
    [Fact]
    public void Basins_have_fine_detail_only_in_high_places()
    {
        Assert.Equal((_coarse + 5) * 0.8, _noise.BasinFbm(_x, _y, nOctaves: 1, exponentArrr: [0.8], deltaWLen: 2, offset: 5), 9);
        // With an offset of 5, the first octave is higher than 1, so the second one has its full height.
        Assert.Equal(((_coarse + 5) * 0.8) + ((_fine + 5) * 0.4 / 2), _noise.BasinFbm(_x, _y, nOctaves: 2, exponentArrr: [0.8, 0.4], deltaWLen: 2, offset: 5), 9);
        // Without an offset, the first octave is lower than 1, so the second one is multiplied by the first.
        Assert.Equal((_coarse * 0.8) + (_coarse * 0.8 * _fine * 0.4 / 2), _noise.BasinFbm(_x, _y, nOctaves: 2, exponentArrr: [0.8, 0.4], deltaWLen: 2, offset: 0), 9);
    }
}
