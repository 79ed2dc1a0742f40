using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>Plays the sound of the mixer. Stays silent if there is no sound card, or if it is removed.</summary>
internal sealed unsafe class SoundCard : IDisposable
{
    private static readonly TimeSpan _maxClosingTime = TimeSpan.FromSeconds(1);

    /// <summary>The mixer that fills the buffers. Static, because the sound card can only call a static method.</summary>
    private static Mixer? _mixer;

    private readonly AudioStream _stream;
    private readonly bool _isOpen;

    public SoundCard(Mixer mixer)
    {
        AlsaMessages.Silence();
        Raylib.InitAudioDevice();
        _isOpen = Raylib.IsAudioDeviceReady();
        if (!_isOpen)
        {
            Log.Info("There is no sound card.");
            return;
        }
        _mixer = mixer;
        _stream = Raylib.LoadAudioStream(Synthesiser.Rate, sampleSize: 32, channels: 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
        mixer.HasSoundCard = true;
    }

    public void Dispose()
    {
        if (_isOpen && _mixer != null)
        {
            _mixer.HasSoundCard = false;
            Task.Run(Close).Wait(_maxClosingTime); // closing never ends if the sound server has gone
            _mixer = null;
        }
    }

    private void Close()
    {
        Raylib.StopAudioStream(_stream);
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    /// <summary>Fills the next buffer with sound. Called on the sound card's thread.</summary>
    /// <param name="frames">Number of samples for each ear.</param>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames)
    {
        try
        {
            _mixer?.Mix(new Span<float>(buffer, (int)frames * 2));
        }
        catch (Exception)
        {
            // An exception must not reach native code. The next buffer may work again.
        }
    }
}
