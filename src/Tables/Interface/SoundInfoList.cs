namespace Vantor.Data.Sound;

/// <summary>Table of the occasions on which the game plays a sound, such as a click on a building.</summary>
[Table("Sound.txt")]
public sealed class SoundInfoList
{
    /// <summary>Keyed by occasion: the type of the occasion × 10000 + its id within the type.</summary>
    public Dictionary<int, SoundEventInfo> _List;
}

/// <summary>What happens on an occasion: the sound to play, and a state and a switch to set in the sound engine.</summary>
public sealed class SoundEventInfo
{
    /// <summary>Id of the sound in <see cref="SoundInfoIndex"/>.</summary>
    public int SoundId;
    /// <summary>Name of a state of the sound engine that is set after the sound begins. States apply to all sounds.</summary>
    public string StatusName;
    /// <summary>The value to which the state is set.</summary>
    public string StatusValue;
    /// <summary>Name of a switch of the sound engine that is set after the sound begins. It only affects sounds that come from no object.</summary>
    public string SwitchName;
    /// <summary>The value to which the switch is set.</summary>
    public string SwitchValue;
}
