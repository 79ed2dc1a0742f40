namespace Vantor.Data.Sound;

/// <summary>Table of the sounds that the game plays, each with a state and a switch to set in the sound engine.</summary>
[Table("Sound.txt")]
public sealed class SoundInfoList
{
    public Dictionary<int, SoundEventInfo> _List;
}

public sealed class SoundEventInfo
{
    /// <summary>Id of the sound in <see cref="SoundInfoIndex"/>.</summary>
    public int SoundId;
    public string StatusName;
    public string StatusValue;
    public string SwitchName;
    public string SwitchValue;
}
