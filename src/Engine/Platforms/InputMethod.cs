namespace Vantor.Engine;

/// <summary>
/// Finds the keys that an input method uses itself, for example Enter while the player chooses Chinese characters. The window
/// reports these keys like all others. If letter keys were pressed but no characters have arrived, the input method is composing text.
/// </summary>
internal sealed class InputMethod
{
    /// <summary>Maximum number of seconds between a letter key and its character. A longer delay means that text is being composed.</summary>
    private const double _maxDelay = 0.1;

    /// <summary>Keys that are still held, and whose press the input method has used.</summary>
    private readonly HashSet<Key> _usedKeys = [];

    /// <summary>Control and Alt, while they are held.</summary>
    private readonly HashSet<Key> _heldModifiers = [];

    /// <summary>Number of letter keys that were pressed without any characters arriving.</summary>
    private int _letterCount;

    /// <summary>The time at which the first key in <see cref="_letterCount"/> was pressed.</summary>
    private double _firstLetterTime;

    /// <summary>Handles a key that was pressed or repeats. Returns whether the input method uses the key, so that the game must ignore it.</summary>
    public bool HandlePress(Key key, double now)
    {
        if (key is Key.Control or Key.Alt)
        {
            _heldModifiers.Add(key);
        }
        if (_heldModifiers.Count > 0)
        {
            return false; // shortcuts bring no characters
        }
        if (key is >= Key.A and <= Key.Z)
        {
            _firstLetterTime = _letterCount == 0 ? now : _firstLetterTime;
            _letterCount++;
            return false;
        }
        var isComposing = _letterCount > 0 && now - _firstLetterTime > _maxDelay;
        if (isComposing && key is >= Key.Escape and <= Key.PageDown) // all keys that edit text or choose characters, except digits
        {
            _usedKeys.Add(key);
            _letterCount = key switch
            {
                Key.Backspace => _letterCount - 1,
                Key.Escape or Key.Enter or Key.KeypadEnter => 0,
                _ => _letterCount,
            };
        }
        return Uses(key);
    }

    /// <summary>Whether the input method has used the press of a key that is still held.</summary>
    public bool Uses(Key key) => _usedKeys.Contains(key);

    public void Release(Key key)
    {
        _usedKeys.Remove(key);
        _heldModifiers.Remove(key);
    }

    /// <summary>Called when characters have arrived, or when the window has lost the focus. Nothing is composed any more.</summary>
    public void EndComposition() => _letterCount = 0;
}
