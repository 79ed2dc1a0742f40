namespace Vantor;

/// <summary>Simplex noise in one to four dimensions, with values of about -1 to 1. An instance can be used by several threads.</summary>
public sealed class SimplexNoise
{
    /// <summary>Gradients in up to three dimensions: one component is 0, the others are 1 or -1.</summary>
    private static readonly double[][] grad3 =
    [
        [1, 1, 0], [-1, 1, 0], [1, -1, 0], [-1, -1, 0], [1, 0, 1], [-1, 0, 1], [1, 0, -1], [-1, 0, -1], [0, 1, 1], [0, -1, 1], [0, 1, -1], [0, -1, -1],
    ];

    /// <summary>Gradients in four dimensions: one component is 0, the others are 1 or -1.</summary>
    private static readonly double[][] grad4 = [.. Enumerable.Range(0, 32).Select(static index => Gradient(index / 8, index % 8))];

    /// <summary>
    /// The permutation that new instances copy. Creating an instance with a seed shuffles it, which changes all later
    /// instances without a seed.
    /// </summary>
    private static readonly byte[] p =
    [
        151, 160, 137, 91, 90, 15, 131, 13, 201, 95, 96, 53, 194, 233, 7, 225, 140, 36, 103, 30, 69, 142, 8, 99, 37, 240, 21, 10, 23, 190, 6, 148,
        247, 120, 234, 75, 0, 26, 197, 62, 94, 252, 219, 203, 117, 35, 11, 32, 57, 177, 33, 88, 237, 149, 56, 87, 174, 20, 125, 136, 171, 168, 68, 175,
        74, 165, 71, 134, 139, 48, 27, 166, 77, 146, 158, 231, 83, 111, 229, 122, 60, 211, 133, 230, 220, 105, 92, 41, 55, 46, 245, 40, 244, 102, 143, 54,
        65, 25, 63, 161, 1, 216, 80, 73, 209, 76, 132, 187, 208, 89, 18, 169, 200, 196, 135, 130, 116, 188, 159, 86, 164, 100, 109, 198, 173, 186, 3, 64,
        52, 217, 226, 250, 124, 123, 5, 202, 38, 147, 118, 126, 255, 82, 85, 212, 207, 206, 59, 227, 47, 16, 58, 17, 182, 189, 28, 42, 223, 183, 170, 213,
        119, 248, 152, 2, 44, 154, 163, 70, 221, 153, 101, 155, 167, 43, 172, 9, 129, 22, 39, 253, 19, 98, 108, 110, 79, 113, 224, 232, 178, 185, 112, 104,
        218, 246, 97, 228, 251, 34, 242, 193, 238, 210, 144, 12, 191, 179, 162, 241, 81, 51, 145, 235, 249, 14, 239, 107, 49, 192, 214, 31, 181, 199, 106, 157,
        184, 84, 204, 176, 115, 121, 50, 45, 127, 4, 150, 254, 138, 236, 205, 93, 222, 114, 67, 29, 24, 72, 243, 141, 128, 195, 78, 66, 215, 61, 156, 180,
    ];

    /// <summary>The permutation, twice in a row, so that the sum of two of its values is a valid index.</summary>
    private readonly byte[] perm = new byte[512];

    public SimplexNoise()
    {
        p.CopyTo(perm, 0);
        p.CopyTo(perm, 256);
    }

    public SimplexNoise(long seed)
        : this()
    {
        var random = new Random((int)seed);
        for (var i = 0; i < 256; i++)
        {
            p[i] = (byte)i;
        }
        for (var i = 0; i < 256; i++)
        {
            var other = random.Next(0, 255); // never 255; including it would change the noise of every seed
            (p[i], p[other]) = (p[other], p[i]);
        }
        p.CopyTo(perm, 0);
        p.CopyTo(perm, 256);
    }

    // The factors in these four methods bring the values to the range from -1 to 1.
    public double Noise(double xin)
    {
        var cell = (int)Math.Floor(xin);
        var x = xin - cell;
        return 3.1604938271604 * (Contribution(cell, x) + Contribution(cell + 1, x - 1));

        double Contribution(int corner, double offset) => Math.Pow(1 - (offset * offset), 4) * grad3[perm[corner & 255] & 7][0] * offset;
    }

    public double Noise(double xin, double yin) => 70.1475 * Sum([xin, yin], 0.5, grad3);

    public double Noise(double xin, double yin, double zin) => 32.696434 * Sum([xin, yin, zin], 0.6, grad3);

    public double Noise(double x, double y, double z, double w) => 27.29 * Sum([x, y, z, w], 0.6, grad4);

    /// <summary>Returns the sum of several octaves of noise. Each octave is finer and weaker than the one before.</summary>
    /// <param name="deltaAmp">Amplitude of each octave relative to the one before.</param>
    /// <param name="deltaWLen">Frequency of each octave relative to the one before.</param>
    public double Noise2DFBM(double x, double y, int nOctaves, double deltaAmp, double deltaWLen) =>
        Octaves(x, y, nOctaves, 0.5, deltaAmp, deltaWLen, static noise => noise);

    public double Noise3DFBM(double x, double y, double z, int nOctaves, double deltaAmp, double deltaWLen)
    {
        var sum = 0.0;
        var amplitude = 0.5;
        for (var i = 0; i < nOctaves; i++)
        {
            sum += amplitude * Noise(x, y, z);
            x = x * deltaWLen;
            y = y * deltaWLen;
            z = z * deltaWLen;
            amplitude = amplitude * deltaAmp;
        }
        return sum;
    }

    /// <summary>Returns noise like <see cref="Noise2DFBM"/>, but starts with an amplitude that keeps the values between about -1 and 1.</summary>
    public double Hill2DFBM(double x, double y, int nOctaves, double deltaAmp, double deltaWLen) =>
        Octaves(x, y, nOctaves, 1 - deltaAmp, deltaAmp, deltaWLen, static noise => noise);

    /// <summary>Returns noise with sharp ridges.</summary>
    public double Wasteland2DFBM(double x, double y, int nOctaves, double deltaAmp, double deltaWLen) =>
        Octaves(x, y, nOctaves, 1 - deltaAmp, deltaAmp, deltaWLen, static noise => 1 - Math.Abs(noise));

    /// <summary>Returns the noise of <see cref="Hill2DFBM"/>, with its coordinates distorted by the same noise.</summary>
    public double HillFbm(double x, double y, int nOctaves, double deltaAmp, double deltaWLen) =>
        Warp(x, y, (x, y) => Hill2DFBM(x, y, nOctaves, deltaAmp, deltaWLen));

    /// <summary>Returns the noise of <see cref="Wasteland2DFBM"/>, with its coordinates distorted by the same noise.</summary>
    public double WarpedFbm(double x, double y, int nOctaves, double deltaAmp, double deltaWLen) =>
        Warp(x, y, (x, y) => Wasteland2DFBM(x, y, nOctaves, deltaAmp, deltaWLen));

    /// <summary>Returns noise with fine detail in high places, and smooth basins.</summary>
    /// <param name="exponentArrr">Strength of each octave.</param>
    /// <param name="offset">Added to the noise of each octave. With 1, the lowest places are about 0.</param>
    public double BasinFbm(double x, double y, int nOctaves, double[] exponentArrr, double deltaWLen, double offset)
    {
        var sum = (Noise(x, y) + offset) * exponentArrr[0];
        var weight = sum;
        for (var octave = 1; octave < nOctaves; octave++)
        {
            x = x * deltaWLen;
            y = y * deltaWLen;
            var signal = (Noise(x, y) + offset) * exponentArrr[octave] / (octave + 1);
            weight = Math.Min(weight, 1) * signal;
            sum += weight;
        }
        return sum;
    }

    /// <summary>Returns a gradient in four dimensions.</summary>
    /// <param name="zero">The axis whose component is 0.</param>
    /// <param name="signs">Three bits, one for each other axis. A component is -1 if its bit is set.</param>
    private static double[] Gradient(int zero, int signs)
    {
        var gradient = new double[4];
        var bit = 4;
        for (var axis = 0; axis < 4; axis++)
        {
            if (axis != zero)
            {
                gradient[axis] = (signs & bit) == 0 ? 1 : -1;
                bit >>= 1;
            }
        }
        return gradient;
    }

    /// <summary>
    /// Reads a field at coordinates that are shifted by the field itself. The 10.5 makes the shift along y differ from the one
    /// along x.
    /// </summary>
    private static double Warp(double x, double y, Func<double, double, double> field) =>
        field(x + (0.3 * field(x, y)), y + (0.3 * field(x + 10.5, y)));

    /// <summary>Adds up octaves of noise.</summary>
    /// <param name="shape">Changes the noise of each octave before it is added.</param>
    private double Octaves(double x, double y, int count, double amplitude, double deltaAmp, double deltaWLen, Func<double, double> shape)
    {
        var sum = 0.0;
        for (var i = 0; i < count; i++)
        {
            sum += amplitude * shape(Noise(x, y));
            x = x * deltaWLen;
            y = y * deltaWLen;
            amplitude = amplitude * deltaAmp;
        }
        return sum;
    }

    /// <summary>Returns the sum of what each corner of the simplex around a point contributes.</summary>
    /// <param name="maxSquaredDistance">Corners that are farther away contribute nothing.</param>
    private double Sum(ReadOnlySpan<double> point, double maxSquaredDistance, double[][] gradients)
    {
        var count = point.Length;
        var skew = (Math.Sqrt(count + 1) - 1) / count;
        var unskew = (1 - (1 / Math.Sqrt(count + 1))) / count;
        Span<int> cell = stackalloc int[count], rank = stackalloc int[count];
        Span<double> offset = stackalloc double[count];

        // In skewed coordinates, the simplices form a grid of cubes, so the point's cell is found by rounding down. The offset from the cell's corner
        // isn't skewed.
        var shift = 0.0;
        var cellSum = 0;
        foreach (var coordinate in point)
        {
            shift += coordinate * skew;
        }
        for (var axis = 0; axis < count; axis++)
        {
            cellSum += cell[axis] = (int)Math.Floor(point[axis] + shift);
        }
        for (var axis = 0; axis < count; axis++)
        {
            offset[axis] = point[axis] - cell[axis] + (cellSum * unskew);
        }

        // The axis with the largest offset gets the highest rank.
        // If two offsets are equal, the earlier axis gets the higher rank in three dimensions, and the later axis in two and four.
        for (var axis = 0; axis < count; axis++)
        {
            for (var laterAxis = axis + 1; laterAxis < count; laterAxis++)
            {
                var isBefore = offset[axis] > offset[laterAxis] || (count == 3 && offset[axis] == offset[laterAxis]);
                rank[isBefore ? axis : laterAxis]++;
            }
        }

        var sum = 0.0;
        for (var corner = 0; corner <= count; corner++)
        {
            var influence = maxSquaredDistance;
            var hash = 0;
            for (var axis = count - 1; axis >= 0; axis--)
            {
                var step = rank[axis] >= count - corner ? 1 : 0;
                var distance = offset[axis] - step + (corner * unskew);
                influence -= distance * distance;
                hash = perm[(cell[axis] & 255) + step + hash];
            }
            if (influence < 0)
            {
                continue;
            }
            var slope = 0.0;
            for (var axis = 0; axis < count; axis++)
            {
                slope += gradients[hash % gradients.Length][axis] * (offset[axis] - (rank[axis] >= count - corner ? 1 : 0) + (corner * unskew));
            }
            sum += influence * influence * influence * influence * slope;
        }
        return sum;
    }
}
