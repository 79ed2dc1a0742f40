namespace Vantor.FileHelper;

/// <content>These members are ready for use, but nothing calls them yet. D is the type of the records in the files, C the derived class itself.</content>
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

    /// <summary>Writes a record to its file, which the derived class chooses.</summary>
    public abstract void WriteFile(D data);
}
