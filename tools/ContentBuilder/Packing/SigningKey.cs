using System.Security.Cryptography;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Creates the publisher's pair of keys for updates, and signs packed bundles with the private one.</summary>
internal static class SigningKey
{
    public const string Usage = """
        content-builder key new-private-key-file
        content-builder sign bundle-folder private-key-file
        """;

    /// <summary>Writes a private key to a new file, which only its owner can read, and prints the public key.</summary>
    public static int Create(string file) => Run(() =>
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }
        using var writer = new StreamWriter(file, options);
        writer.Write(key.ExportPkcs8PrivateKeyPem());
        Console.WriteLine(Convert.ToBase64String(key.ExportSubjectPublicKeyInfo()));
    });

    public static int Sign(string folder, string keyFile) => Run(() => BundleSignature.Write(folder, File.ReadAllText(keyFile)));

    /// <summary>Runs a task, and prints what went wrong. Returns the program's exit code.</summary>
    private static int Run(Action task)
    {
        try
        {
            task();
            return 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or CryptographicException)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }
}
