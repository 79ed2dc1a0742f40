namespace Vantor.FileHelper;

/// <summary>Base class for one kind of file that contains records of one type. Files are read and written in the background.</summary>
/// <typeparam name="D">The type of the records.</typeparam>
/// <typeparam name="C">The derived class itself.</typeparam>
public abstract partial class FileHelperBase<D, C> where D : FileDataBase where C : FileHelperBase<D, C>
{
    /// <summary>Called on the background thread when a file has been read, with null if there is no such file.</summary>
    /// <param name="path">The file, or the folder if several files were read.</param>
    public delegate void ReadDoneDelegate(string path, List<D>? records);

    /// <summary>Returns the records in a file; null if there is no such file.</summary>
    public abstract List<D>? ReadFile(string path);

    /// <summary>Writes records to their file, which the derived class chooses.</summary>
    /// <param name="isCover">Whether to replace the file's content. Otherwise the records are added to it.</param>
    public abstract void WriteFile(List<D> data, bool isCover);

    /// <summary>Saves records in the background. The list must not be changed afterwards.</summary>
    public void SaveData(List<D> data, bool isCover) => FileMgr.singleton.AddWriteAction(() => WriteFile(data, isCover));

    /// <summary>Reads a file in the background, and passes its records to a callback.</summary>
    public void GetDataFromFile(string path, ReadDoneDelegate done) => FileMgr.singleton.AddReadAction(() => done(path, ReadFile(path)));
}
