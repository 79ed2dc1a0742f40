namespace Vantor.FileHelper;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class FileHelperBase<D, C>
{
    /// <summary>Nothing to save is nothing to do.</summary>
    public void SaveData(D? data)
    {
        if (data != null)
        {
            FileMgr.singleton.AddWriteAction(() => WriteFile(data));
        }
    }
}
