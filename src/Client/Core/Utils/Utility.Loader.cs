using System.Text;

namespace Vantor;

public static partial class Utility
{
    /// <summary>Reads files without holding up the game.</summary>
    public static class Loader
    {
        /// <summary>An empty text isn't converted; it is the default value.</summary>
        public static async Task<T?> LoadFile_ByStream<T>(Stream stream, Func<string, T> convert)
        {
            using var reader = new StreamReader(stream, Encoding.UTF8);
            var text = await reader.ReadToEndAsync();
            return text == "" ? default : convert(text);
        }

        public static Task<T?> LoadFile2String_ByPath<T>(string filePath, Func<string, T> convert) => LoadFile_ByStream(File.OpenRead(filePath), convert);

        /// <summary>At once, on the caller's thread.</summary>
        public static T LoadFile2Stream_ByPath<T>(string filePath, Func<Stream, T> convert)
        {
            using var file = File.OpenRead(filePath);
            return convert(file);
        }
    }
}
