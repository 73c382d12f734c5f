using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Microsoft.Build.Framework;
using Microsoft.Build.Utilities;

/// <summary>
/// Gathers the licences of all works of others that are published with the game, and lists them in a README. The build
/// compiles this file by itself, without the game's settings.
/// </summary>
public sealed class GatherLicences : Task
{
    private static readonly Regex Licence = new Regex("^(licen[cs]e|copying|notice|third.?party)", RegexOptions.IgnoreCase);

    /// <summary>Some packages only name their licence. Another one then quotes it, from these words to those.</summary>
    private static readonly Dictionary<string, string> Quoted = new Dictionary<string, string>
    {
        ["Apache-2.0"] = @"Apache License\s+Version 2\.0, January 2004.*?END OF TERMS AND CONDITIONS",
        ["MIT"] = @"Permission is hereby granted, free of charge, to any person.*?DEALINGS IN THE\s+SOFTWARE\.",
        ["Zlib"] = @"This software is provided 'as-is'.*?altered from any source\s+distribution\.",
    };

    /// <summary>Published files. Their licences lie beside them or in a folder above, and so does their package's description. What has none is told its `Work`.</summary>
    [Required]
    public ITaskItem[] Files { get; set; } = new ITaskItem[0];

    [Required]
    public string Folder { get; set; } = "";

    public override bool Execute()
    {
        if (Directory.Exists(Folder)) Directory.Delete(Folder, true);
        Directory.CreateDirectory(Folder);
        var works = Files.Select(FindWork).Where(work => work != null).GroupBy(work => work.Name).Select(same => same.First()).OrderBy(work => work.Name).ToList();
        var texts = works.SelectMany(work => work.Licences).Select(File.ReadAllText).ToList();
        var list = new List<string> { "This game is made with the works of others. Their licences are in the folders of the same names." };
        foreach (var work in works)
        {
            var folder = Directory.CreateDirectory(Path.Combine(Folder, work.Name)).FullName;
            foreach (var licence in work.Licences) File.Copy(licence, Path.Combine(folder, Path.GetFileName(licence)));
            if (work.Licences.Length == 0 && Quoted.TryGetValue(work.LicenceName, out var words)
                && texts.Select(text => Regex.Match(text, words, RegexOptions.Singleline)).FirstOrDefault(match => match.Success) is Match quoted)
                File.WriteAllText(Path.Combine(folder, work.LicenceName + ".txt"), work.Owner + "\n\n" + quoted.Value + "\n");
            list.AddRange(new[] { "", (work.Name + " " + work.Version).Trim() }.Concat(new[] { work.Owner, work.LicenceName }.Where(line => line != "").Select(line => "    " + line)));
        }
        File.WriteAllLines(Path.Combine(Folder, "README.txt"), list);
        return true;
    }

    private static Work FindWork(ITaskItem file)
    {
        for (var folder = new FileInfo(file.GetMetadata("FullPath")).Directory; folder != null && folder.Exists; folder = folder.Parent)
        {
            var licences = folder.GetFiles().Select(near => near.FullName).Where(path => Licence.IsMatch(Path.GetFileName(path))).ToArray();
            var package = folder.GetFiles("*.nuspec").FirstOrDefault();
            if (package != null) return new Work(XDocument.Load(package.FullName), licences);
            if (licences.Length > 0) return new Work(file.GetMetadata("Work"), licences);
        }
        return null;
    }

    private sealed class Work
    {
        public readonly string Name, Version = "", Owner = "", LicenceName = "";
        public readonly string[] Licences;

        public Work(string name, string[] licences) => (Name, Licences) = (name, licences);

        public Work(XDocument package, string[] licences)
        {
            string Value(string name) => package.Descendants().FirstOrDefault(element => element.Name.LocalName == name)?.Value.Trim() ?? "";
            (Name, Version, Licences) = (Value("id"), Value("version"), licences);
            Owner = string.Join(". ", new[] { Value("authors"), Value("copyright") }.Where(owner => owner != ""));
            // What it says instead of its licence's name may be a file's.
            if (!licences.Any(licence => licence.EndsWith(Value("license")))) LicenceName = Value("license");
        }
    }
}
