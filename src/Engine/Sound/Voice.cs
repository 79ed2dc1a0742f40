namespace Vantor.Engine;

/// <summary>A sound that is playing, or would be if there were a sound card.</summary>
/// <param name="eventName">Name of the event that started the sound.</param>
/// <param name="soundEvent">The event that started the sound.</param>
/// <param name="bank">The bank with the event and the sound.</param>
/// <param name="sound">Name of the sound.</param>
/// <param name="emitter">The object from which the sound comes; null if it is heard as if next to the player.</param>
internal sealed class Voice(string eventName, SoundEvent soundEvent, SoundBank bank, string sound, SceneObject? emitter)
{
    private float _fadeFrom;
    private float _fadeTo = 1;
    private double _fadeStart;
    private double _fadeEnd;

    /// <summary>Name of the event that started the sound.</summary>
    public string EventName => eventName;

    /// <summary>The event that started the sound.</summary>
    public SoundEvent Event => soundEvent;

    public SoundBank Bank => bank;

    /// <summary>Name of the sound in the <see cref="Bank"/>.</summary>
    public string Sound => sound;

    /// <summary>The object from which the sound comes; null if it is heard as if next to the player.</summary>
    public SceneObject? Emitter => emitter;

    public bool IsLooping { get; } = bank.Sounds[sound].Loop;

    /// <summary>The time on <see cref="Time.RealNow"/> at which the sound started.</summary>
    public double StartTime { get; } = Time.RealNow;

    /// <summary>How near the sound is: 1 at the listener, 0 out of hearing.</summary>
    public float Nearness { get; set; } = 1;

    /// <summary>Position between left (negative) and right (positive).</summary>
    public float Side { get; set; }

    /// <summary>The volume for the left ear, which the mixer approaches gradually.</summary>
    public float Left { get; set; }

    /// <summary>The volume for the right ear, which the mixer approaches gradually.</summary>
    public float Right { get; set; }

    /// <summary>Whether the sound is finished. Set by the mixer or by the main thread.</summary>
    public volatile bool IsOver;

    /// <summary>How often an endless sound has started anew.</summary>
    public volatile int Rounds;

    /// <summary>The mixer's position in the samples.</summary>
    public int Position;

    /// <summary>The volume for the left ear that the mixer has reached.</summary>
    public float CurrentLeft;

    /// <summary>The volume for the right ear that the mixer has reached.</summary>
    public float CurrentRight;

    /// <summary>The samples, left and right in turn; null without a sound card.</summary>
    public Task<short[]>? Samples { get; set; }

    /// <summary>Whether the sound is fading out.</summary>
    public bool IsEnding { get; private set; }

    /// <summary>Volume from 0 to 1 that results from fading alone.</summary>
    public float FadeVolume
    {
        get
        {
            var span = _fadeEnd - _fadeStart;
            var t = span <= 0 ? 1 : Math.Clamp((Time.RealNow - _fadeStart) / span, 0, 1);
            return _fadeFrom + ((_fadeTo - _fadeFrom) * (float)t);
        }
    }

    public void FadeIn(float seconds) => Fade(0, 1, seconds);

    /// <summary>Fades the sound out. Does nothing if it is already fading out.</summary>
    public void End(float seconds)
    {
        if (!IsEnding)
        {
            IsEnding = true;
            Fade(FadeVolume, 0, Math.Max(seconds, 0.02f)); // a sudden end would be heard as a click
        }
    }

    private void Fade(float from, float to, float seconds) =>
        (_fadeFrom, _fadeTo, _fadeStart, _fadeEnd) = (from, to, Time.RealNow, Time.RealNow + seconds);
}
