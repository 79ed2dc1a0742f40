namespace Vantor.Data.Sound;

/// <summary>Table of the banks and events in which the sound engine finds each sound.</summary>
[Table("SoundIndex.txt")]
public sealed class SoundInfoIndex
{
    /// <summary>Keyed by sound id.</summary>
    public Dictionary<int, SoundInfo> _List;
}

public sealed class SoundInfo
{
    public uint EventId;
    public string BankName;
    public string PlayEvent;
}
