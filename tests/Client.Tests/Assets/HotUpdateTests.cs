using System.Security.Cryptography;
using Vantor.ABManager;
using Vantor.LocalServices;
using Vantor.Tools;

namespace Vantor.Tests.Assets;

/// <summary>Tests hot updates: newer assets that the game downloads before the login.</summary>
/// <remarks>
/// Each bundle contains its name and its version as text: "a7" is bundle "a" of version 7, which comes with the program. The server has
/// version 8, where only "a" is different, and "c" is called "d". Each version also has a bundle with its number, "config.vantor_ab", and a
/// manifest of all bundles, "StreamingAssets". In the results, "-" stands for a missing bundle.
/// </remarks>
public sealed class HotUpdateTests : IDisposable
{
    /// <summary>The file with the list of the bundles in use, shipped or downloaded.</summary>
    private const string _list = "ABResourcesManagerSerializ_v2";

    private readonly Installation _game = new();

    public HotUpdateTests()
    {
        // Each bundle has a name, a text as its content, and a list of the bundles that it needs.
        BundleSet.Write(_game.ShippedBundles, 7, ("a.vantor_ab", "a7", []), ("b.vantor_ab", "b7", []), ("c.vantor_ab", "c7", []));
        BundleSet.Write(_game.Served, 8, ("a.vantor_ab", "a8", []), ("b.vantor_ab", "b7", []), ("d.vantor_ab", "c7", []));
    }

    [Fact]
    public void Newer_bundles_are_downloaded_used_and_kept()
    {
        _game.Start();
        Assert.Equal("a7 b7 c7 -", _game.Read("a", "b", "c", "d"));
        Assert.True(Installation.Loader.CheckHotupdate);

        // "a" has changed. "d" is downloaded as well: only its name is new, but the game compares bundles by name.
        Assert.Equal(200, _game.Update()); // each bundle counts as 100 bytes
        Assert.Equal("a8 b7 - c7", _game.Read("a", "b", "c", "d"));

        _game.Start();
        Assert.Equal((8, false), (_game.Version, Installation.Loader.CheckHotupdate));
        Assert.Equal("a8 b7 - c7", _game.Read("a", "b", "c", "d"));
    }

    [Theory]
    [InlineData("missing")]
    [InlineData("damaged")]
    [InlineData("cut off")]
    [InlineData("no room")]
    public void Failed_download_changes_nothing_and_can_be_resumed(string fault)
    {
        var file = Path.Combine(_game.Served, "d.vantor_ab");
        var whole = File.ReadAllBytes(file);
        var unfinished = Path.Combine(_game.Data, "d.vantor_ab.waiting.new");
        switch (fault)
        {
            case "missing":
                File.Delete(file);
                break;
            case "damaged":
                File.WriteAllBytes(file, [.. whole[..40], (byte)~whole[40], .. whole[41..]]);
                break;
            case "cut off":
                File.WriteAllBytes(file, whole[..^1]);
                break;
            case "no room":
                File.CreateSymbolicLink(unfinished, "/dev/full"); // nothing can be written there, as on a full disk
                break;
        }
        _game.Start();
        _game.Update();
        Assert.Equal("a7 b7 c7 -", _game.Read("a", "b", "c", "d"));
        Assert.False(File.Exists(unfinished));

        File.WriteAllBytes(file, whole);
        _game.Start();
        Assert.Equal(7, _game.Version);
        Assert.Equal(100, _game.Update()); // "a" has already been downloaded
        Assert.Equal("a8 b7 - c7", _game.Read("a", "b", "c", "d"));
        Assert.Empty(Directory.GetFiles(_game.Data, "*.waiting"));
    }

    [Fact]
    public void Old_bundles_stay_when_the_connection_breaks()
    {
        _game.SimulatedFault = static path => path.EndsWith("a.vantor_ab", StringComparison.Ordinal) ? WebFault.ClosedMidAnswer : WebFault.None;
        _game.Start();
        _game.Update();
        Assert.True(_game.HasLogged("a.vantor_ab Load Error"));
        Assert.Equal("a7 b7 c7 -", _game.Read("a", "b", "c", "d"));
    }

    /// <summary>Until the new list of bundles is complete, the old set is kept. After that, the next start finishes the update.</summary>
    [Theory]
    [InlineData(false, 7, "a7 b7 c7 -")]
    [InlineData(true, 8, "a8 b7 - c7")]
    public void Interrupted_update_leaves_one_complete_set_of_bundles(bool isListComplete, int version, string expected)
    {
        _game.Start();
        var before = File.ReadAllBytes(Path.Combine(_game.Data, _list));
        _game.Update();
        // Goes back to the middle of the update: one file still waits.
        File.Move(Path.Combine(_game.Data, "d.vantor_ab"), Path.Combine(_game.Data, "d.vantor_ab.waiting"));
        // The new list is called ".new" while it is being written, and ".next" when it is complete.
        File.Move(Path.Combine(_game.Data, _list), Path.Combine(_game.Data, _list + (isListComplete ? ".next" : ".new")));
        File.WriteAllBytes(Path.Combine(_game.Data, _list), before);

        _game.Start();
        Assert.Equal(version, _game.Version);
        Assert.Equal(expected, _game.Read("a", "b", "c", "d"));
    }

    [Theory]
    [InlineData("../b.vantor_ab")]
    [InlineData("..\\b.vantor_ab")]
    [InlineData("settings.json")]
    [InlineData(_list)]
    public void Updates_with_unsafe_file_names_are_refused(string name)
    {
        BundleSet.Write(_game.Served, 9, (name, "evil", []));
        _game.Start();
        var files = Directory.GetFiles(Path.GetDirectoryName(_game.Data)!, "*", SearchOption.AllDirectories);
        _game.Update();
        Assert.Equal(files, Directory.GetFiles(Path.GetDirectoryName(_game.Data)!, "*", SearchOption.AllDirectories));
        Assert.Equal(7, _game.Version);
    }

    /// <summary>Damages a downloaded bundle and one that came with the program.</summary>
    [Theory]
    [InlineData("a byte")]
    [InlineData("zeros")]
    [InlineData("cut off")]
    [InlineData("empty")]
    [InlineData("missing")]
    public void Damaged_bundles_are_downloaded_again(string damage)
    {
        _game.Start();
        _game.Update();
        Damage(Path.Combine(_game.Data, "a.vantor_ab"), damage);
        Damage(Path.Combine(_game.ShippedBundles, "b.vantor_ab"), damage);
        _game.SimulatedFault = static path => path.EndsWith("b.vantor_ab", StringComparison.Ordinal) ? WebFault.ClosedMidAnswer : WebFault.None;
        _game.Start();
        Assert.Equal(["b.vantor_ab"], Installation.Loader.Damaged);

        _game.SimulatedFault = static _ => WebFault.None;
        _game.Start();
        Assert.Equal((8, "a8 b7 - c7"), (_game.Version, _game.Read("a", "b", "c", "d")));
        RemoveUpdateFromServer();
        _game.Start();
        Assert.Equal((8, "a8 b7 - c7"), (_game.Version, _game.Read("a", "b", "c", "d")));
    }

    [Fact]
    public void Shipped_bundles_replace_damaged_downloads_without_a_server()
    {
        _game.Start();
        _game.Update();
        RemoveUpdateFromServer();
        var shipped = Path.Combine(_game.ShippedBundles, "b.vantor_ab");
        var whole = File.ReadAllBytes(shipped);
        Damage(shipped, "zeros");
        _game.Start();
        Assert.Equal(["b.vantor_ab"], Installation.Loader.Damaged);

        File.WriteAllBytes(shipped, whole); // as if the game had been installed again
        _game.Start();
        Assert.Equal((8, "a8 b7 - c7"), (_game.Version, _game.Read("a", "b", "c", "d")));

        Damage(Path.Combine(_game.Data, "a.vantor_ab"), "zeros");
        _game.Start();
        Assert.Equal((7, "a7 b7 c7 -"), (_game.Version, _game.Read("a", "b", "c", "d")));
        Assert.Empty(Installation.Loader.Damaged);
    }

    /// <summary>The server only has newer versions of the damaged files.</summary>
    [Theory]
    [InlineData("a.vantor_ab")]
    [InlineData("config.vantor_ab")]
    [InlineData("StreamingAssets")]
    public void Damaged_installation_uses_newer_bundles_from_the_server(string name)
    {
        Damage(Path.Combine(_game.ShippedBundles, name), "a byte");
        _game.Start();
        Assert.Equal((8, "a8 b7 - c7"), (_game.Version, _game.Read("a", "b", "c", "d")));

        RemoveUpdateFromServer();
        Directory.Delete(_game.Data, recursive: true);
        Directory.CreateDirectory(_game.Data);
        _game.Start();
        Assert.Equal([name], Installation.Loader.Damaged);
    }

    [Fact]
    public void Bundle_damaged_at_runtime_is_replaced_by_the_shipped_one()
    {
        _game.Start();
        _game.Update();
        File.WriteAllText(Path.Combine(_game.Data, "a.vantor_ab"), "rotten");
        Assert.Equal("a7", _game.Read("a"));

        _game.Start();
        Assert.Equal("a7 b7 c7", _game.Read("a", "b", "c"));
        Assert.True(Installation.Loader.CheckHotupdate);
    }

    [Fact]
    public void Damaged_bundle_list_is_ignored()
    {
        _game.Start();
        _game.Update();
        var list = File.ReadAllBytes(Path.Combine(_game.Data, _list));
        const int step = 7; // testing every byte would take too long
        for (var length = 0; length < list.Length; length += step)
        {
            File.WriteAllBytes(Path.Combine(_game.Data, _list), list[..length]);
            _game.Start();
            Assert.Equal((7, "a7 b7 c7 -"), (_game.Version, _game.Read("a", "b", "c", "d")));
        }
        const int versionLength = 4; // the list begins with the version of the bundles
        for (var i = versionLength; i < list.Length; i += step)
        {
            // Sets the byte to 0, or changes its last bit.
            File.WriteAllBytes(Path.Combine(_game.Data, _list), [.. list[..i], (byte)(i % 2 == 0 ? 0 : list[i] ^ 1), .. list[(i + 1)..]]);
            _game.Start();
            Assert.Empty(Installation.Loader.Damaged);
            Assert.Contains(_game.Read("a", "b", "c", "d"), (string[])["a7 b7 c7 -", "a8 b7 - c7"]);
        }
    }

    [Fact]
    public void Downloaded_bundles_are_ignored_after_the_shipped_ones_change()
    {
        _game.Start();
        _game.Update();
        RemoveUpdateFromServer();

        // The downloaded version 8 needs the program's old bundle "b", which is replaced here.
        BundleSet.Write(_game.ShippedBundles, 6, ("a.vantor_ab", "a6", []), ("b.vantor_ab", "b6", []));
        _game.Start();
        Assert.Equal("a6 b6 -", _game.Read("a", "b", "d"));

        BundleSet.Write(_game.ShippedBundles, 9, ("a.vantor_ab", "a9", []));
        _game.Start();
        Assert.Equal("a9 - -", _game.Read("a", "b", "d"));
    }

    /// <summary>Content can change while its version stays the same, for example during development.</summary>
    [Fact]
    public void Changed_shipped_bundles_are_used_even_without_a_new_version()
    {
        RemoveUpdateFromServer();
        _game.Start();
        BundleSet.Write(_game.ShippedBundles, 7, ("a.vantor_ab", "a7", []), ("b.vantor_ab", "new", []), ("c.vantor_ab", "c7", []), ("d.vantor_ab", "d7", []));
        _game.Start();
        Assert.Equal("a7 new c7 d7", _game.Read("a", "b", "c", "d"));
        Assert.Empty(Installation.Loader.Damaged);
    }

    /// <summary>A publisher gets rid of a harmful update, even with the highest version, by a program with another key.</summary>
    [Theory]
    [InlineData("", int.MaxValue, "bad bad bad")]
    [InlineData("another key", 8, "a8 b8 c8")]
    public void Only_a_program_with_another_key_removes_newer_downloads(string key, int version, string expected)
    {
        BundleSet.Write(_game.Served, int.MaxValue, ("a.vantor_ab", "bad", []), ("b.vantor_ab", "bad", []), ("c.vantor_ab", "bad", []));
        _game.Start();
        _game.Update();
        Assert.Equal("bad bad bad", _game.Read("a", "b", "c"));

        RemoveUpdateFromServer();
        BundleSet.Write(_game.ShippedBundles, 8, ("a.vantor_ab", "a8", []), ("b.vantor_ab", "b8", []), ("c.vantor_ab", "c8", []));
        BuildSettings.Set("BundleKey", key);
        _game.Start();
        Assert.Equal((version, expected), (_game.Version, _game.Read("a", "b", "c")));
    }

    [Fact]
    public void Update_with_which_the_game_does_not_start_is_taken_back()
    {
        _game.Start();
        _game.Update();
        _game.Start(succeeds: false);
        Assert.Equal("a8 b7 - c7", _game.Read("a", "b", "c", "d"));

        _game.Start();
        Assert.Equal("a7 b7 c7 -", _game.Read("a", "b", "c", "d"));
        BundleSet.Write(_game.Served, 9, ("a.vantor_ab", "a9", []), ("d.vantor_ab", "c7", []));
        _game.Start();
        Assert.Equal(100, _game.Update()); // "d" is still there
        _game.Start();
        Assert.Equal("a9 - - c7", _game.Read("a", "b", "c", "d"));
    }

    [Theory]
    [InlineData("program", "program", 8)]
    [InlineData("program", "other sources", 7)]
    [InlineData("program", "", 8)] // packed before there were fingerprints
    public void Update_from_other_sources_is_not_offered(string program, string update, int version)
    {
        BundleSet.SetFingerprint(_game.ShippedBundles, 7, program);
        BundleSet.SetFingerprint(_game.Served, 8, update);
        _game.Start();
        Assert.Equal(version == 7, _game.HasLogged("packed from other sources"));
        _game.Update();
        Assert.Equal(version, _game.Version);

        // A new program from other sources no longer uses the update.
        BundleSet.SetFingerprint(_game.ShippedBundles, 7, "new program");
        RemoveUpdateFromServer();
        _game.Start();
        Assert.Equal(update == "" ? 8 : 7, _game.Version);
    }

    /// <summary>Caches between the server and the player can have files of two versions for a while.</summary>
    [Fact]
    public void Old_list_of_bundles_is_not_taken_for_the_new_version()
    {
        var list = Path.Combine(_game.Served, "StreamingAssets");
        BundleSet.SetFingerprint(_game.Served, 8, "");
        _game.Start();
        _game.Update();
        var oldList = File.ReadAllBytes(list);
        BundleSet.SetFingerprint(_game.Served, 9, "");
        var newList = File.ReadAllBytes(list);
        foreach (var (cached, version) in ((byte[], int)[])[(oldList, 8), (newList, 9)])
        {
            File.WriteAllBytes(list, cached);
            _game.Start();
            _game.Update();
            Assert.Equal((version, false), (_game.Version, Installation.Loader.CheckHotupdate)); // false: the player isn't asked
        }
    }

    [Fact]
    public void Game_starts_although_a_downloaded_fingerprint_is_damaged()
    {
        BundleSet.SetFingerprint(_game.ShippedBundles, 7, "program");
        BundleSet.SetFingerprint(_game.Served, 8, "program");
        _game.Start();
        _game.Update();
        var file = Path.Combine(_game.Data, "config.vantor_ab");
        var bytes = File.ReadAllBytes(file);
        const int lengthOffset = 24; // in the archive's list of its files, whose entries begin with "PK", 1 and 2
        bytes[bytes.AsSpan().LastIndexOf("PK\u0001\u0002"u8) + lengthOffset]++; // the fingerprint seems to be longer than it is
        File.WriteAllBytes(file, bytes);
        _game.Start();
        Assert.Equal((8, "a8 b7 - c7"), (_game.Version, _game.Read("a", "b", "c", "d")));
    }

    /// <summary>Replaces one file of a signed update with a file from another update, which was signed with another key.</summary>
    [Theory]
    [InlineData("", 8, "good")] // replaces no file
    [InlineData("config.vantor_ab", 7, null)]
    [InlineData("StreamingAssets", 7, null)]
    [InlineData("StreamingAssets.sig", 7, null)]
    [InlineData("Audio_HotUpdate.pak", 8, null)]
    public void Build_with_a_public_key_refuses_files_signed_with_another_key(string replacedFile, int version, string? sound)
    {
        var forged = Path.Combine(_game.Served, "forged");
        BundleSet.Write(forged, 9, ("a.vantor_ab", "bad", []));
        // The sounds are one file, "x", which contains "good" or "bad". Sound_update_installs_a_complete_pack_or_nothing describes their format.
        BuildSettings.Set("BundleKey", Sign(_game.Served, "\u0001x\u0004\0\0\0good\0"));
        Sign(forged, "\u0001x\u0003\0\0\0bad\0");
        if (replacedFile != "")
        {
            File.Copy(Path.Combine(forged, replacedFile), Path.Combine(_game.Served, replacedFile), overwrite: true);
        }
        _game.Start();
        _game.Update();

        var bank = Path.Combine(_game.Data, "Audio", "GeneratedSoundBanks", "Windows", "x");
        Assert.Equal((version, sound), (_game.Version, File.Exists(bank) ? File.ReadAllText(bank) : null));
        Assert.Equal($"a{version}", _game.Read("a"));

        // Signs an update with a new key, and returns the public key.
        static string Sign(string folder, string sounds)
        {
            using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
            File.WriteAllText(Path.Combine(folder, "Audio_HotUpdate.pak"), sounds);
            BundleSignature.Write(folder, key.ExportPkcs8PrivateKeyPem());
            return Convert.ToBase64String(key.ExportSubjectPublicKeyInfo());
        }
    }

    [Fact]
    public void Bundle_server_without_https_is_not_used()
    {
        BuildSettings.Set("BundleServer", "http://updates.example.org");
        _game.Start();
        Assert.Equal("", AssetBundlePath.GetInstance().WebServerPathUrl);
    }

    [Fact]
    public void Bundles_in_use_stay_if_a_manifest_is_missing()
    {
        _game.Start();
        // The server has no manifest, the program's own manifest is empty, and the program's version has changed.
        File.Delete(Path.Combine(_game.Served, "StreamingAssets"));
        File.WriteAllText(Path.Combine(_game.ShippedBundles, "StreamingAssets"), "");
        BundleSet.Write(Path.Combine(_game.Data, "aside"), 9, ("a.vantor_ab", "a9", []));
        File.Copy(Path.Combine(_game.Data, "aside", "config.vantor_ab"), Path.Combine(_game.ShippedBundles, "config.vantor_ab"), true);

        _game.Start();
        _game.Update();
        Assert.Equal("a7 b7 c7", _game.Read("a", "b", "c")); // the first start has saved the list of these bundles
        Assert.Equal(7, _game.Version);
    }

    /// <summary>For each file, a pack has the length of the name, the name, the length of the content, and the content. A 0 ends the pack.</summary>
    [Theory]
    [InlineData("\u0005x.bnk\u0003\0\0\0new\0", "x.bnk=new")]
    [InlineData("\u0008../x.bnk\u0003\0\0\0new\u0001y\0\0\0\0\0", "y=")] // skips the first file, which would be outside of the folder
    [InlineData("\u0001x\u0009\0\0\0new\0", "")] // the content is shorter than the pack says
    [InlineData("\u0001x\u0003\0\0\0new", "")] // without the end mark
    [InlineData(null, "")]
    public void Sound_update_installs_a_complete_pack_or_nothing(string? pack, string expected)
    {
        var folder = Path.Combine(_game.Data, "Audio", "GeneratedSoundBanks", "Windows");
        _game.Start();
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "old"), "old"); // a sound from an earlier update, which every new update removes
        if (pack != null)
        {
            File.WriteAllText(Path.Combine(_game.Served, "Audio_HotUpdate.pak"), pack);
        }
        _game.Update();
        Assert.Equal(8, _game.Version);
        Assert.Equal(expected, string.Join(' ', Directory.GetFiles(folder).Select(file => $"{Path.GetFileName(file)}={File.ReadAllText(file)}")));
    }

    public void Dispose() => _game.Dispose();

    /// <summary>Deletes the file that contains the server's version, so that the game finds no update.</summary>
    private void RemoveUpdateFromServer() => File.Delete(Path.Combine(_game.Served, "config.vantor_ab"));

    /// <summary>Damages a bundle like a faulty disk or an incomplete copy does, near the end of its packed content.</summary>
    private static void Damage(string file, string damage)
    {
        var bytes = File.ReadAllBytes(file);
        var position = bytes.AsSpan().IndexOf("PK\u0001\u0002"u8) - 3; // just before the list of contents at the end of the zip file
        File.Delete(file);
        if (damage != "missing")
        {
            File.WriteAllBytes(file, damage switch
            {
                "a byte" => [.. bytes[..position], (byte)(bytes[position] ^ 0x10), .. bytes[(position + 1)..]],
                "zeros" => [.. bytes[..(position - 2)], 0, 0, 0, .. bytes[(position + 1)..]],
                "cut off" => bytes[..position],
                _ => [],
            });
        }
    }
}
