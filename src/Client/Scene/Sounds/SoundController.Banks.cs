namespace Vantor.Controller.Sound;

/// <summary>Which banks are loaded, and which of them only for the present view.</summary>
public sealed partial class SoundController
{
    private readonly HashSet<string> LoadedBankList = [];
    private readonly HashSet<string> RecordBankList = [];
    private bool _BeginRecord;

    public void LoadBank(string name)
    {
        if (LoadedBankList.Add(name))
        {
            RecordBank(name);
        }
        Sounds.LoadBank(name);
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

    /// <summary>Banks loaded from now on go with <see cref="ClearRecordBank"/>.</summary>
    public void BeginRecordBank()
    {
        RecordBankList.Clear();
        _BeginRecord = true;
    }

    public void RecordBank(string name)
    {
        if (_BeginRecord)
        {
            RecordBankList.Add(name);
        }
    }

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
