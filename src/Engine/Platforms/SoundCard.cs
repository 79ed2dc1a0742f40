using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>Plays the sound of the mixer on the system's default device, also after the player has chosen another one. Stays silent if there is none.</summary>
internal sealed unsafe class SoundCard : IDisposable
{
    /// <summary>Number of samples for each ear that are mixed at a time.</summary>
    private const int _bufferFrames = 512;

    /// <summary>Seconds between two checks whether the sound server has gone.</summary>
    private const double _checkInterval = 5;

    /// <summary>The longest time between two searches for a device, in seconds. A search can make a frame late.</summary>
    private const double _maxSearchInterval = 60;

    /// <summary>The mixer that fills the buffers. Static, because the sound card can only call a static method.</summary>
    private static Mixer? _mixer;

    private SDL_AudioStream* _stream;
    private double _nextCheck;

    /// <summary>Seconds until the next check. Doubled each time that no device is found.</summary>
    private double _interval = _checkInterval;

    public SoundCard(Mixer mixer)
    {
        _mixer = mixer;
        AlsaMessages.Silence();
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "4096"u8); // with a smaller buffer, the sound has gaps when all cores are busy
        Open();
        if (!mixer.HasSoundCard)
        {
            Log.Info("There is no sound card.");
        }
    }

    /// <summary>
    /// Connects again to a sound server that has restarted, or to the first device that appears; SDL only follows changes of the device. Call this once per
    /// frame.
    /// </summary>
    public void Update(double clock)
    {
        if (clock < _nextCheck)
        {
            return;
        }
        using var devices = SDL_GetAudioPlaybackDevices();
        if (_stream == null || devices is not { Count: > 0 })
        {
            Close();
            Open();
        }
        _interval = _stream != null ? _checkInterval : Math.Min(_interval * 2, _maxSearchInterval);
        _nextCheck = clock + _interval;
    }

    /// <summary>Closes the device. Waits a second at most for a sound server that doesn't answer.</summary>
    public void Dispose() => Task.Run(Close).Wait(TimeSpan.FromSeconds(1));

    private void Open()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Synthesiser.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        }
        if (_stream != null)
        {
            _mixer!.HasSoundCard = true;
            Sounds.ResumeEndless();
            SDL_ResumeAudioStreamDevice(_stream);
        }
    }

    private void Close()
    {
        _mixer!.HasSoundCard = false;
        SDL_DestroyAudioStream(_stream);
        _stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Adds sound to the stream. Called on the sound card's thread.</summary>
    /// <param name="missing">Number of bytes that are needed now.</param>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint unused, SDL_AudioStream* stream, int missing, int total)
    {
        Span<float> buffer = stackalloc float[_bufferFrames * 2];
        for (; missing > 0; missing -= buffer.Length * sizeof(float))
        {
            try
            {
                _mixer?.Mix(buffer);
            }
            catch (Exception)
            {
                buffer.Clear(); // an exception must not reach native code, and the next buffer may work again
            }
            fixed (float* samples = buffer)
            {
                SDL_PutAudioStreamData(stream, (nint)samples, buffer.Length * sizeof(float));
            }
        }
    }
}
