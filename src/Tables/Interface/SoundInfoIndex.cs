namespace Vantor.Data.Sound;

/// <summary>Table of the banks and events in which the sound engine finds each sound.</summary>
[Table("SoundIndex.txt")]
public sealed class SoundInfoIndex
{
    /// <summary>Keyed by sound id.</summary>
    public Dictionary<int, SoundInfo> _List;
}

/// <summary>A sound: its event in the sound engine, and the bank that contains it.</summary>
public sealed class SoundInfo
{
    [Unread] public uint EventId;
    /// <summary>Name of the file that contains the sound.</summary>
    public string BankName;
    /// <summary>Name of the event that plays the sound.</summary>
    public string PlayEvent;
}
