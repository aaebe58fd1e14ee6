/*
 * Compares today's vocabulary with the one compiled into Release, and if they differ, raises the
 * minor version and rewrites three strings in the source file.
 */
using System.Text.RegularExpressions;

namespace Duskmere.Playtest;

/// <summary>Renews <see cref="Release"/> in its source file.</summary>
internal sealed class ReleaseCommand : ICommand
{
    public string Usage => "release";
    public string Summary =>
        "Raises the version, and with it the oldest that games and servers still play with, if these could not follow what has changed.";

    public void Run(Arguments arguments, Report report)
    {
        string vocabulary = Vocabulary.Today();
        var version = Version.Parse(Release.Version);
        if (vocabulary != Release.Vocabulary)
        {
            // The third number falls back to 0, so 1.4.2 would become 1.5.0.
            version = new Version(version.Major, version.Minor + 1, 0);
            string file = Path.Combine(Content.Folder, "../src/Protocol/Boot/Release.cs");
            string code = File.ReadAllText(file);
            foreach (
                var (name, value) in new[]
                {
                    (nameof(Release.Version), $"{version}"),
                    (nameof(Release.Oldest), $"{version}"),
                    (nameof(Release.Vocabulary), vocabulary),
                }
            )
                code = Regex.Replace(code, $"(?<=string {name} = \")[^\"]*", value);
            // Only the text between the quotes has been replaced, as the lookbehind leaves the
            // declaration alone. The running process still holds the old Release values, so the
            // report takes the local version.
            File.WriteAllText(file, code);
        }
        report["version"] = $"{version}";
    }
}
