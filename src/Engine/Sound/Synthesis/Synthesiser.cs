namespace Vantor.Engine;

/// <summary>
/// Makes samples from a recipe, left and right in turn. All sounds are made equally loud. The volume at which they play is set in each
/// <see cref="SoundEvent"/>.
/// </summary>
public static class Synthesiser
{
    /// <summary>Samples per second for each ear.</summary>
    public const int Rate = 44100;

    private const float _echoSeconds = 0.28f;

    /// <summary>Volume below which a note is over.</summary>
    private const float _silence = 0.001f;

    /// <summary>Number of samples for which the pitch of a note is calculated only once.</summary>
    private const int _blockSize = 32;

    /// <summary>The volume that every sound has in its loudest twentieth of a second, unless <see cref="_maxPeak"/> limits it.</summary>
    private const float _loudness = 0.2f;

    /// <summary>Highest value that a single sample can have.</summary>
    private const float _maxPeak = 0.95f;

    /// <summary>Returns the samples of a sound, from -1 to 1, left and right in turn.</summary>
    public static float[] Render(SoundRecipe recipe)
    {
        const int audibleEchoes = 4;
        var layers = recipe.Layers
            .Select(static layer => (Layer: layer, Notes: NoteText.Read(layer.Notes, out var beats), BeatCount: beats)).ToArray();
        var seconds = layers.Max(part => recipe.Loop ? part.BeatCount * part.Layer.Beat : GetDuration(part.Layer, part.Notes));
        seconds += recipe.Loop || recipe.Echo <= 0 ? 0 : _echoSeconds * audibleEchoes;
        var output = new float[Math.Max((int)(seconds * Rate), 1) * 2];
        var noise = new Random(7); // a fixed seed, so that the sound is the same each time
        foreach (var (layer, notes, _) in layers)
        {
            foreach (var (hz, start, length) in notes)
            {
                // The note "x" has no frequency of its own.
                AddNote(output, layer, hz == 0 ? layer.Hz : hz, layer.Delay + (start * layer.Beat), length * layer.Beat, noise);
            }
        }
        AddEcho(output, recipe);
        SetLoudness(output);
        return output;
    }

    /// <summary>Returns the seconds until the last note of a layer can't be heard any more.</summary>
    private static float GetDuration(SoundLayer layer, List<(float Hz, float Start, float Length)> notes) =>
        layer.Delay + (notes.Max(note => (note.Start + note.Length) * layer.Beat) + GetTail(layer));

    /// <summary>Returns the seconds for which a note can still be heard after its length is over.</summary>
    private static float GetTail(SoundLayer layer) => layer.Decay * -MathF.Log(_silence);

    /// <summary>Adds a note to the samples. What lies beyond their end is added at the beginning. Start and length are in seconds.</summary>
    private static void AddNote(float[] output, SoundLayer layer, float hz, float start, float length, Random noise)
    {
        var oscillator = new Oscillator(layer, hz, noise);
        var (left, right) = (layer.Volume * MathF.Sqrt((1 - layer.Pan) / 2), layer.Volume * MathF.Sqrt((1 + layer.Pan) / 2));
        var frames = output.Length / 2;
        var first = (int)(start * Rate);
        var count = (int)((length + GetTail(layer)) * Rate);
        var (muffled, muffledTwice) = (0f, 0f); // the results of a low-pass filter that is applied twice
        var level = Envelope(layer, 0, length);
        for (var block = 0; block < count; block += _blockSize)
        {
            // Pitch and loudness change slowly, so it is enough to calculate them once per block.
            var time = block / (float)Rate;
            var nextLevel = Envelope(layer, time + (_blockSize / (float)Rate), length);
            if (nextLevel < _silence && time > layer.Attack)
            {
                break;
            }
            var vibrato = layer.Vibrato == 0 ? 0 : layer.Vibrato / 12 * MathF.Sin(time * 10 * MathF.PI); // in octaves
            var bend = MathF.Pow(2, (layer.Slide * Math.Min(time / length, 1)) + vibrato);
            var muffleBend = layer.Wave == Wave.Noise ? bend : 1; // noise has no pitch, so the muffling changes instead
            // How far the low-pass filter follows each new sample: 1 for fully, less for a muffled sound.
            var filterFactor = layer.Muffle <= 0 ? 1 : 1 - MathF.Exp(-2 * MathF.PI * layer.Muffle * muffleBend / Rate);
            var levelStep = (nextLevel - level) / _blockSize;
            oscillator.Bend(bend, time);
            for (var i = block; i < block + _blockSize; i++)
            {
                muffled += (oscillator.Next() - muffled) * filterFactor;
                muffledTwice += (muffled - muffledTwice) * filterFactor;
                level += levelStep;
                var index = (first + i) % frames * 2;
                output[index] += muffledTwice * level * left;
                output[index + 1] += muffledTwice * level * right;
            }
        }
    }

    /// <summary>Returns the volume of a note, from 0 to 1, at a time after its start.</summary>
    private static float Envelope(SoundLayer layer, float time, float length)
    {
        var attack = layer.Attack <= 0 ? 1 : Math.Min(time / layer.Attack, 1);
        var sustained = layer.Hold + ((1 - layer.Hold) * MathF.Exp(-time / layer.Decay));
        return attack * sustained * (time <= length || layer.Hold <= 0 ? 1 : MathF.Exp(-(time - length) / layer.Decay));
    }

    /// <summary>Scales the samples to the loudness that all sounds have.</summary>
    private static void SetLoudness(float[] output)
    {
        const int partLength = Rate / 10; // a twentieth of a second, with samples for both ears
        var (loudest, peak) = (0f, 0f);
        for (var start = 0; start < output.Length; start += partLength)
        {
            var part = output.AsSpan(start, Math.Min(partLength, output.Length - start));
            var sum = 0f;
            foreach (var sample in part)
            {
                sum += sample * sample;
                peak = Math.Max(peak, MathF.Abs(sample));
            }
            loudest = Math.Max(loudest, MathF.Sqrt(sum / partLength));
        }
        var factor = peak <= 0 ? 1 : Math.Min(_loudness / loudest, _maxPeak / peak);
        foreach (ref var sample in output.AsSpan())
        {
            sample *= factor;
        }
    }

    /// <summary>Adds an echo that repeats, each time more quietly and on the other side.</summary>
    private static void AddEcho(float[] output, SoundRecipe recipe)
    {
        var delay = (int)(_echoSeconds * Rate) * 2;
        if (recipe.Echo <= 0 || output.Length <= delay)
        {
            return;
        }
        if (!recipe.Loop)
        {
            for (var i = delay; i < output.Length; i++)
            {
                output[i] += GetEcho(i - delay);
            }
            return;
        }
        // The beginning of a loop contains echoes of its end. The end itself is only complete after the first pass.
        var withoutEcho = (float[])output.Clone();
        for (var pass = 0; pass < 2; pass++)
        {
            for (var i = 0; i < output.Length; i++)
            {
                output[i] = withoutEcho[i] + GetEcho((i - delay + output.Length) % output.Length);
            }
        }

        float GetEcho(int sample) => output[sample ^ 1] * recipe.Echo * 0.6f; // ^ 1 takes the sample for the other ear
    }
}
