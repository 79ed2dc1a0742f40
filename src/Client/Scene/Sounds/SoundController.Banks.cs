namespace Vantor.Controller.Sound;

/// <content>The loaded sound banks. Some of them are only needed for the current view.</content>
public sealed partial class SoundController
{
    private readonly HashSet<string> LoadedBankList = [];

    /// <summary>The banks that were loaded since <see cref="BeginRecordBank"/>.</summary>
    private readonly HashSet<string> RecordBankList = [];

    /// <summary>Whether newly loaded banks are recorded.</summary>
    private bool _BeginRecord;

    public void LoadBank(string name)
    {
        if (LoadedBankList.Add(name))
        {
            RecordBank(name);
        }
        Sounds.LoadBank(name); // does nothing if the bank is loaded, but tries again if it couldn't be read before
    }

    public void UnloadBank(string name)
    {
        LoadedBankList.Remove(name);
        Sounds.UnloadBank(name);
    }

    public void UnloadBankStartWithName(string start)
    {
        foreach (var name in LoadedBankList.Where(name => name.StartsWith(start, StringComparison.Ordinal)).ToArray())
        {
            UnloadBank(name);
        }
    }

    /// <summary>Starts recording which banks are loaded. <see cref="ClearRecordBank"/> unloads these.</summary>
    public void BeginRecordBank()
    {
        RecordBankList.Clear();
        _BeginRecord = true;
    }

    /// <summary>Adds a bank to those that <see cref="ClearRecordBank"/> unloads. Does nothing unless <see cref="BeginRecordBank"/> has started a recording.</summary>
    public void RecordBank(string name)
    {
        if (_BeginRecord)
        {
            RecordBankList.Add(name);
        }
    }

    /// <summary>Unloads the banks that were loaded since <see cref="BeginRecordBank"/>, and ends the recording.</summary>
    public void ClearRecordBank()
    {
        foreach (var name in RecordBankList)
        {
            UnloadBank(name);
        }
        RecordBankList.Clear();
        _BeginRecord = false;
    }
}
