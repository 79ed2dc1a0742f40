namespace Vantor.Data.Sound;

/// <summary>Where the sound engine finds each sound.</summary>
[Table("SoundIndex.txt")]
public sealed class SoundInfoIndex
{
    /// <summary>By sound id.</summary>
    public Dictionary<int, SoundInfo> _List;
}

public sealed class SoundInfo
{
    public uint EventId;
    public string BankName;
    public string PlayEvent;
}
