namespace Vantor.Data.Sound;

/// <summary>Table of the sounds that the game plays, each with a state and a switch to set in the sound engine.</summary>
[Table("Sound.txt")]
public sealed class SoundInfoList
{
    /// <summary>Keyed by occasion: the type of the occasion × 10000 + its id within the type.</summary>
    public Dictionary<int, SoundEventInfo> _List;
}

/// <summary>A sound with the state and the switch that are set with it.</summary>
public sealed class SoundEventInfo
{
    /// <summary>Id of the sound in <see cref="SoundInfoIndex"/>.</summary>
    public int SoundId;
    /// <summary>Name of a state of the sound engine that is set after the sound begins. States apply to all sounds.</summary>
    public string StatusName;
    /// <summary>The value to which the state is set.</summary>
    public string StatusValue;
    /// <summary>Name of a switch of the sound engine that is set after the sound begins.</summary>
    public string SwitchName;
    /// <summary>The value to which the switch is set.</summary>
    public string SwitchValue;
}
