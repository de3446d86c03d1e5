// What players on Windows open: it starts the game in the folder beside it.
// Whoever opens it inside the zip gets it alone, and learns here what to do.
#:property AssemblyName=Glimmerix
#:property OutputType=WinExe
#:property ApplicationIcon=$(GameIcon)
#:property PublishAot=false
#:property PublishSingleFile=true
#:property PublishTrimmed=true
#:property UseSystemResourceKeys=true
using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

// Checks that the game is complete, starts it with the same arguments, and ends with its exit
// code. Two things can go wrong, and each has its own message: no game folder at all leads to
// UnpackFirst, a missing or empty file or a refused start to AllowIt. Both texts go through Tell,
// whose result of 1 becomes the exit code.
string folder = Path.Combine(AppContext.BaseDirectory, "game");
if (!Directory.Exists(folder))
    return Tell(UnpackFirst(CultureInfo.CurrentUICulture));
// Needed yields its names one by one and All stops at the first bad one, so a list is opened only
// after it passed this check itself. An empty file counts as missing.
if (!Needed(folder).All(name => new FileInfo(Path.Combine(folder, name)) is { Exists: true, Length: > 0 }))
    return Tell(AllowIt(CultureInfo.CurrentUICulture));

try
{
    // Throws a Win32Exception if Windows won't run the file, although it is there.
    using var game = Process.Start(Path.Combine(folder, "Glimmerix.exe"), args);
    // Windows lets a program pass on the right to the foreground only while it has that right, so
    // this comes right after the start and before the long wait.
    Windows.AllowSetForegroundWindow(game.Id);
    game.WaitForExit();
    return game.ExitCode;
}
catch (Win32Exception)
{
    // Virus scanners bar unknown programs, empty them, or take them away.
    return Tell(AllowIt(CultureInfo.CurrentUICulture));
}

// The build names each program's libraries in a list beside it.
static IEnumerable<string> Needed(string folder)
{
    yield return "content/game.dll";
    foreach (string program in (string[])["Glimmerix", "Glimmerix.Server"])
    {
        yield return $"{program}.exe";
        yield return $"{program}.runtimeconfig.json";
        // Must come before the list is read below. Cutting the JSON at its quotes leaves each
        // string as a piece of its own, so "lib/some/Name.dll" gives Name.dll, which is looked for
        // directly in the game folder. A name that comes twice is merely checked twice.
        yield return $"{program}.deps.json";
        foreach (string text in File.ReadAllText(Path.Combine(folder, $"{program}.deps.json")).Split('"'))
            if (text.EndsWith(".dll", StringComparison.Ordinal))
                yield return Path.GetFileName(text);
    }
}

// Returns only when the player has closed the message.
static int Tell(string text)
{
    Windows.MessageBox(0, text, "Glimmerix", Windows.Information);
    return 1;
}

// Goes by the language of Windows' display, not by its region. Chinese needs the parent as well:
// zh-TW has zh-Hant as its parent and gets the traditional text. That case must stand before the
// plain "zh", which would take it otherwise. Languages not listed get English.
static string UnpackFirst(CultureInfo language) => language.TwoLetterISOLanguageName switch
{
    "ko" => "압축을 먼저 풀어 주세요. 그다음 압축을 푼 폴더에서 Glimmerix를 열어 주세요.",
    "es" => "Primero descomprime el archivo zip. Después abre Glimmerix en la carpeta descomprimida.",
    "pt" => "Primeiro descomprime o ficheiro zip. Depois abre o Glimmerix na pasta descomprimida.",
    // Windows may begin a line on the left: other letters, or a full stop, would stand in the wrong place.
    "ar" => "فك ضغط الملف أولًا، ثم افتح اللعبة من المجلد الناتج",
    "id" => "Ekstrak dulu file zip-nya, lalu buka Glimmerix di folder hasil ekstraknya.",
    "zh" when language.Parent.Name == "zh-Hant" => "請先解壓縮 zip 檔，再從解壓縮後的資料夾開啟 Glimmerix。",
    "zh" => "请先解压 zip 文件，再从解压后的文件夹中打开 Glimmerix。",
    "ja" => "先に zip ファイルを展開してから、展開したフォルダーの Glimmerix を開いてください。",
    "th" => "แตกไฟล์ zip ก่อน แล้วเปิด Glimmerix ในโฟลเดอร์ที่แตกออกมา",
    _ => "Unpack the zip file first. Then open Glimmerix in the unpacked folder.",
};

// Picks its language as UnpackFirst does, so a new language belongs in both.
static string AllowIt(CultureInfo language) => language.TwoLetterISOLanguageName switch
{
    "ko" => "Glimmerix를 열 수 없어요. 백신 프로그램이 막았거나 지웠을 수 있어요. 백신에서 허용한 다음 압축을 다시 풀어 주세요.",
    "es" => "No se puede abrir Glimmerix. Quizá un antivirus lo haya bloqueado o eliminado. Permítelo allí y vuelve a descomprimir el zip.",
    "pt" => "Não é possível abrir o Glimmerix. Um antivírus pode tê-lo bloqueado ou removido. Autoriza-o aí e volta a descomprimir o zip.",
    "ar" => "تعذر فتح اللعبة وربما حظرها برنامج مكافحة الفيروسات أو حذفها\nاسمح بها هناك ثم فك ضغط الملف من جديد",
    "id" => "Glimmerix tidak bisa dibuka. Mungkin antivirus memblokir atau menghapusnya. Izinkan di sana, lalu ekstrak lagi file zip-nya.",
    "zh" when language.Parent.Name == "zh-Hant" => "無法開啟 Glimmerix，可能是防毒軟體封鎖或刪除了它。請在防毒軟體中允許它，再重新解壓縮 zip 檔。",
    "zh" => "无法打开 Glimmerix，可能是杀毒软件拦截或删除了它。请在杀毒软件中允许它，再重新解压 zip 文件。",
    "ja" => "Glimmerix を開けません。ウイルス対策ソフトがブロックしたか、削除した可能性があります。ソフトで許可してから、zip ファイルをもう一度展開してください。",
    "th" => "เปิด Glimmerix ไม่ได้ โปรแกรมป้องกันไวรัสอาจบล็อกหรือลบไปแล้ว อนุญาตในโปรแกรมนั้นก่อน แล้วแตกไฟล์ zip อีกครั้ง",
    _ => "Glimmerix can't start. A virus scanner may have blocked or removed it. Allow it there, then unpack the zip file again.",
};

static partial class Windows
{
    /// <summary>
    /// Adds the information icon. No buttons are asked for, which gives a single OK.
    /// </summary>
    public const uint Information = 0x40;

    /// <summary>
    /// The full name with its W is needed, as LibraryImport doesn't try endings by itself. That
    /// variant takes UTF-16, hence the marshalling.
    /// </summary>
    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    public static partial int MessageBox(nint owner, string text, string title, uint kind);

    /// <summary>Else the game's window might open behind others.</summary>
    [LibraryImport("user32")]
    public static partial int AllowSetForegroundWindow(int process);
}
