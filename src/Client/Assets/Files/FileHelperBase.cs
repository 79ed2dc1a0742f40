namespace Vantor.FileHelper;

/// <summary>One kind of file with records of one kind. Its files are read and written in the background.</summary>
/// <typeparam name="D">The record.</typeparam>
/// <typeparam name="C">The kind of file itself.</typeparam>
public abstract partial class FileHelperBase<D, C> where D : FileDataBase where C : FileHelperBase<D, C>
{
    /// <summary>Called on the background thread.</summary>
    public delegate void ReadDoneDelegate(string path, List<D>? records);

    public abstract List<D>? ReadFile(string path);

    public abstract void WriteFile(D data);

    /// <param name="isCover">Replaces what the file holds; otherwise the records are added to it.</param>
    public abstract void WriteFile(List<D> data, bool isCover);

    /// <summary>The list must not change afterwards.</summary>
    public void SaveData(List<D> data, bool isCover) => FileMgr.singleton.AddWriteAction(() => WriteFile(data, isCover));

    public void GetDataFromFile(string path, ReadDoneDelegate done) => FileMgr.singleton.AddReadAction(() => done(path, ReadFile(path)));
}
