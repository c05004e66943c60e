/*
 * Fills in the survey from the intro to the last slide in one run and compares the events it
 * sends, with their parameters. On the way it tries a changed answer, a slide without an answer,
 * several answers at once and typed text.
 */
#include "toolkit/PlayPage.h"

#include <gmock/gmock.h>

TEST(SurveyTest, AParentAnswersAllSlides) {
    // On the age slide the second choice replaces the first. The gender slide is passed at once,
    // with nothing chosen. Text typed before the field is tapped is lost, and Backspace takes the
    // whole ß, two bytes in UTF-8, so that "ss!" makes it "süss!". The last slide closes by itself
    // within the final 3.2 seconds.
    const Toolkit::PageReport report = Toolkit::PlayPage("Survey", R"(
        action 0
        wait 0.2
        shot pictures/survey_intro.png
        tap 0.72 0.8
        tap 0.36 0.36
        tap 0.64 0.36
        tap 0.82 0.125 # this slide may not be closed
        shot pictures/survey_age.png
        tap 0.72 0.8
        tap 0.72 0.8
        tap 0.64 0.49
        tap 0.36 0.36
        tap 0.72 0.8
        type nobody listens
        tap 0.5 0.5
        type Mehr Käse, süß
        key Backspace
        type ss!
        shot pictures/survey_typed.png
        tap 0.72 0.8
        tap 0.64 0.36
        shot pictures/survey_source.png
        tap 0.72 0.8
        wait 1.6
        shot pictures/survey_last.png
        wait 1.6)");
    EXPECT_EQ(report.exitCode, 0);
    // Slides are numbered from 1, and the intro has no number. An empty answer is still sent.
    EXPECT_THAT(report.story, testing::ElementsAreArray({
                                  "app_pu_openSurvey Type=Survey",
                                  "app_pu_openAge SlideNumber=1",
                                  "app_pu_Age Answer=3-4 SlideNumber=1",
                                  "app_pu_openGender SlideNumber=2",
                                  "app_pu_Gender Answer= SlideNumber=2",
                                  "app_pu_openInterest SlideNumber=3",
                                  "app_pu_Interest Answer=Animals,Puzzles SlideNumber=3",
                                  "app_pu_openImprovements SlideNumber=4",
                                  "app_pu_Improvements Answer=Mehr Käse, süss! SlideNumber=4",
                                  "app_pu_openInstallSource SlideNumber=5",
                                  "app_pu_InstallSource Answer=Friends, SlideNumber=5",
                                  "app_pu_openLastSlide SlideNumber=6",
                                  "app_pu_closeSurvey SlideName=LastSlide closeSurvey=Auto",
                              }));
}
