namespace Vantor.FileHelper;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class FileHelperBase<D, C>
{
    /// <summary>Saves a record in the background. Does nothing if it is null.</summary>
    public void SaveData(D? data)
    {
        if (data != null)
        {
            FileMgr.singleton.AddWriteAction(() => WriteFile(data));
        }
    }

    public abstract void WriteFile(D data);
}
