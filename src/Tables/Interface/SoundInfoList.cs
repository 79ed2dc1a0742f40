namespace Vantor.Data.Sound;

/// <summary>The sounds that the game asks for, each with the state and the switch to set.</summary>
[Table("Sound.txt")]
public sealed class SoundInfoList
{
    public Dictionary<int, SoundEventInfo> _List;
}

public sealed class SoundEventInfo
{
    /// <summary>The key in <see cref="SoundInfoIndex"/>.</summary>
    public int SoundId;
    public string StatusName;
    public string StatusValue;
    public string SwitchName;
    public string SwitchValue;
}
