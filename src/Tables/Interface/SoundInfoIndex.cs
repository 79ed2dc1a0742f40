namespace Vantor.Data.Sound;

/// <summary>Table of the sounds, with the files that contain them.</summary>
[Table("SoundIndex.txt")]
public sealed class SoundInfoIndex
{
    /// <summary>Keyed by sound id.</summary>
    public Dictionary<int, SoundInfo> _List;
}

public sealed class SoundInfo
{
    [Unread] public uint EventId;
    /// <summary>Name of the file that contains the sound.</summary>
    public string BankName;
    /// <summary>Name by which the sound engine plays the sound.</summary>
    public string PlayEvent;
}
